namespace Reedhaven;

/// <summary>What stands on a cell. Custom belongs to the building lab, Field to terraced slopes.</summary>
public enum Feature : byte { None, Tree, House, Path, Pavilion, Custom, Field }
