namespace Reedhaven;

/// <summary>Leaves and petals that fall from trees: none yet.</summary>
public class FallingLeaves : Component;
