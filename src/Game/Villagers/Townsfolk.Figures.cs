namespace Reedhaven;

public sealed partial class Townsfolk
{
    void BuildFigure(Person p)
    {
        Dress(p.role, out p.woman);
        p.root = new SceneObject("Person " + p.role, Object);
    }

    void Animate(Person p, float dt, bool umbrella, bool shield, bool lantern, bool storm) => p.root!.LocalPosition = p.pos with { Y = GroundY(p.pos) };
}
