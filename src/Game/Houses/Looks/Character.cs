namespace Reedhaven;

public static partial class Houses
{
    /// <summary>
    /// A kind of household. The lists index the tints of <see cref="Look"/>; silver is the chance of weathered grey wood,
    /// flower that of a ridge ornament; ivy, decor and lanterns are levels up to 1; tiles are the shares of ordinary and large tiles.
    /// </summary>
    public sealed record Character(
        string name, Vector2 age, int[] walls, int[] woods, int[] roofs, int[] ridges,
        float silver, float flower, float ivy, float decor, float lanterns, Vector2 tiles);

    public static readonly Character[] Characters =
    [
        //   name        age                 walls            woods         roofs         ridges     silver flower ivy    decor  lanterns tiles
        new("殷实人家", new(0.15f, 0.45f), [0, 2, 4],       [0, 1],       [0, 2, 5],    [1, 2, 2], 0.05f, 0.6f,  0.15f, 0.75f, 0.6f,  new(0.55f, 0.35f)),
        new("老宅",     new(0.65f, 1),     [1, 3],          [3, 2],       [3, 4, 6],    [0, 1],    0.55f, 0.25f, 0.7f,  0.5f,  0.3f,  new(0.8f, 0.05f)),
        new("临河人家", new(0.4f, 0.8f),   [0, 1, 2, 3, 4], [2, 4, 3],    [0, 1, 3, 6], [0, 1],    0.35f, 0.2f,  0.35f, 0.9f,  0.35f, new(0.7f, 0.05f)),
        new("新修店铺", new(0.05f, 0.3f),  [0, 4],          [1, 4, 0, 5], [5, 0, 2],    [1, 2],    0,     0.4f,  0,     0.55f, 0.85f, new(0.7f, 0.15f)),
        new("破落户",   new(0.85f, 1),     [1, 3],          [3],          [7, 6, 3],    [0],       0.85f, 0,     0.9f,  0.25f, 0.05f, new(0.9f, 0)),
        new("茶楼酒肆", new(0.25f, 0.6f),  [0, 1, 4],       [1, 4, 5],    [0, 1, 2, 8], [2, 1],    0.05f, 0.7f,  0.1f,  0.6f,  1,     new(0.5f, 0.3f)),
        new("作坊",     new(0.5f, 0.9f),   [1, 3, 2],       [3, 2],       [8, 3, 1],    [0],       0.5f,  0,     0.3f,  0.35f, 0.15f, new(0.6f, 0)),
    ];

    /// <summary>The household that fits a use, chosen by one draw.</summary>
    public static Character CharacterFor(Recipe recipe, Rand r)
    {
        var n = r.N();
        return Characters[recipe switch
        {
            Recipe.Shop => n < 0.55f ? 3 : n < 0.8f ? 2 : 1,
            Recipe.Restaurant or Recipe.Inn or Recipe.TeaHouse => n < 0.7f ? 5 : 3,
            Recipe.Workshop => n < 0.7f ? 6 : 4,
            Recipe.Gatehouse or Recipe.Hall => n < 0.6f ? 0 : 1,
            Recipe.CanalHouse => n < 0.6f ? 2 : n < 0.8f ? 1 : 4,
            Recipe.Tower => n < 0.7f ? 5 : 0,
            Recipe.Dyehouse => n < 0.6f ? 6 : 4,
            Recipe.Apothecary => n < 0.65f ? 3 : 1,
            Recipe.Study => n < 0.7f ? 0 : 1,
            _ => n < 0.3f ? 0 : n < 0.6f ? 1 : n < 0.82f ? 2 : 4,
        }];
    }
}
