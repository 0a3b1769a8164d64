namespace Hufu.Tables;

public static partial class ExchangeActivityTableCustom
{
    /// <summary>A new list of all exchange activities, whether their time has come or not.</summary>
    public static List<ExchangeActivityActivityData> findOpen(this ExchangeActivityActivityTable table) => table.filter(static _ => true);
}
