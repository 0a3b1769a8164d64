namespace Hufu.Tables;

public static class WorldWarBaseTableCustom
{
    /// <summary>The last row serves for all greater cities.</summary>
    public static WorldWarBaseData findByCityLevel(this WorldWarBaseTable table, int level) =>
        table.find(row => row.CityLevel == level) ?? table.row(table.NumRows - 1);
}
