namespace Hufu.Tables;

public static partial class FeastHeroCustom
{
    /// <summary>Calls an action for all rows of the design file, and then for the rows that the server has sent.</summary>
    public static void eachTable(this FeastHeroTable table, Action<FeastHeroData> action)
    {
        table.each(action);
        table.ServerRows.each(action);
    }
}
