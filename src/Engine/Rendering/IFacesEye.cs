namespace Reedhaven.Engine;

/// <summary>A renderer whose vertices are laid out anew for each picture, towards the main camera.</summary>
interface IFacesEye
{
    void Build(Camera camera);
}
