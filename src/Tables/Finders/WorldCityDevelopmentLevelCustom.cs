namespace Hufu.Tables;

public static partial class WorldCityDevelopmentLevelCustom
{
    /// <summary>The level that a city's experience falls into.</summary>
    public static WorldCityDevelopmentLevelData? findByExp(this WorldCityDevelopmentLevelTable table, int exp)
    {
        foreach (var row in table)
        {
            if (row.Exp is [var first, var end, ..] && first <= exp && exp < end)
                return row;
        }

        return null;
    }
}
