namespace Reedhaven;

/// <summary>The houses that the regions of the highland brought to its streets.</summary>
public enum RegionalHome
{
    TsangGate, NgariAdobe, ChamdoGallery, MonpaSlate, AmdoCourt, WinterFold, Lightwell, ChapelHouse, Teahouse, CaravanInn, Silversmith, DyeHouse,
}
