namespace Reedhaven;

/// <summary>What a shop deals in. Sheets store the member names.</summary>
public enum Trade { None, Tea, Wine, Noodle, Cloth, Medicine, Sauce, Inn, Pawn, Rice, TeaHouse }
