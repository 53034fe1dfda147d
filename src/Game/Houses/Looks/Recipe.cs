namespace Reedhaven;

public static partial class Houses
{
    /// <summary>What a house is used for. Sheets store the member names.</summary>
    public enum Recipe
    {
        Home, Shop, Restaurant, Inn, TeaHouse, Workshop, Gatehouse, CanalHouse, Hall, Tower, Dyehouse, Apothecary, Study,
    }

    /// <summary>The use as the player reads it.</summary>
    public static string RecipeName(Recipe recipe) => recipe switch
    {
        Recipe.Home => Called.Home,
        Recipe.Shop => Called.Shop,
        Recipe.Restaurant => Called.Restaurant,
        Recipe.Inn => Called.Inn,
        Recipe.TeaHouse => Called.TeaHouse,
        Recipe.Workshop => Called.Workshop,
        Recipe.Gatehouse => Called.Gatehouse,
        Recipe.CanalHouse => Called.CanalHouse,
        Recipe.Hall => Called.Hall,
        Recipe.Tower => Called.Tower,
        Recipe.Dyehouse => Called.Dyehouse,
        Recipe.Apothecary => Called.Apothecary,
        Recipe.Study => Called.Study,
        _ => "房子",
    };

    /// <summary>The use of a house nobody has chosen one for. Beside a bridge it is always a tea house, without a draw.</summary>
    public static Recipe PickRecipe(Rand r, bool streetFront, bool waterFront, bool bridge, float width)
    {
        if (bridge) return Recipe.TeaHouse;
        var n = r.N();
        if (waterFront) return n < 0.45f ? Recipe.CanalHouse : n < 0.75f ? Recipe.Home : n < 0.9f ? Recipe.Restaurant : Recipe.Inn;
        if (!streetFront) return n < 0.8f ? Recipe.Home : Recipe.Workshop;
        return n switch
        {
            < 0.26f => Recipe.Shop,
            < 0.48f => Recipe.Home,
            < 0.6f => Recipe.Restaurant,
            < 0.72f => Recipe.Inn,
            < 0.84f => Recipe.Workshop,
            < 0.92f when width >= 0.8f => Recipe.Gatehouse,
            _ => Recipe.Shop,
        };
    }

    /// <summary>The number of floors a use asks for, or the suggested one where it does not care.</summary>
    public static int FloorsFor(Recipe recipe, int suggested) => recipe switch
    {
        Recipe.Restaurant or Recipe.Inn or Recipe.TeaHouse or Recipe.Gatehouse or Recipe.Tower => 2,
        Recipe.Workshop or Recipe.Hall => 1,
        _ => suggested,
    };
}
