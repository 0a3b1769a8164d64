namespace Hufu.Tables;

public static class WorldWarBaseTableCustom
{
    /// <summary>Returns the row for a city's level. Levels above the last row use the last row.</summary>
    public static WorldWarBaseData findByCityLevel(this WorldWarBaseTable table, int level) =>
        table.find(row => row.CityLevel == level) ?? table.row(table.NumRows - 1);
}
