namespace Hufu.Tables;

public static partial class ShopRechargeTableCustom
{
    /// <summary>Calls an action for all rows of the design file, and then for the rows that the server has sent.</summary>
    public static void eachTable(this ShopRechargeTable table, Action<ShopRechargeData> action)
    {
        table.each(action);
        table.ServerRows.each(action);
    }
}
