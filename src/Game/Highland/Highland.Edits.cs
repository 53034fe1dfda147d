namespace Reedhaven;

// What can be chosen for the buildings of the highland
public sealed partial class Highland
{
    public override EditTab[] Edits(Houses.PlacedType type) => type == Houses.PlacedType.Pavilion ? TibetanHouses.PavilionChoices : [];
}
