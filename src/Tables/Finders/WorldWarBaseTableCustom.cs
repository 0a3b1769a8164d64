namespace Hufu.Tables;

public static class WorldWarBaseTableCustom
{
    /// <summary>Returns the row for a city's level, or the last row if there is none for this level.</summary>
    public static WorldWarBaseData findByCityLevel(this WorldWarBaseTable table, int level) =>
        table.find(row => row.CityLevel == level) ?? table.row(table.NumRows - 1);
}
