namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Catalogue pieces that may stand in a street row as a whole house.</summary>
    public static readonly string[] HanokHouses =
    [
        "SM_Hanok_A", "SM_Sanga01", "SM_Sanga03", "SM_Sm_LeftStore", "SM_Sm_LeftStore_NoDoor", "SM_Sm_RightStore", "SM_HanOkSangGa_000",
    ];
}
