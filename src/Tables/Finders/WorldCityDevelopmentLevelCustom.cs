namespace Hufu.Tables;

public static partial class WorldCityDevelopmentLevelCustom
{
    /// <summary>Returns the level that a city reaches with the given experience, or null if the value is outside of all levels.</summary>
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
