namespace Hufu.Tables;

public static partial class ShopRechargeTableCustom
{
    /// <summary>
    /// Calls an action for each row of the table: first for the rows from the game's files, then for the rows that the server has sent.
    /// </summary>
    public static void eachTable(this ShopRechargeTable table, Action<ShopRechargeData> action)
    {
        table.each(action);
        table.ServerRows.each(action);
    }
}
