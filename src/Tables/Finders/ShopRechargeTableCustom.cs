namespace Hufu.Tables;

public static partial class ShopRechargeTableCustom
{
    /// <summary>Goes through the design rows and then through those that the server pushed.</summary>
    public static void eachTable(this ShopRechargeTable table, Action<ShopRechargeData> action)
    {
        table.each(action);
        table.ServerRows.each(action);
    }
}
