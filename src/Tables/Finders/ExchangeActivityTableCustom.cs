namespace Hufu.Tables;

public static partial class ExchangeActivityTableCustom
{
    /// <summary>Returns a new list of all exchange activities, including those that aren't running.</summary>
    public static List<ExchangeActivityActivityData> findOpen(this ExchangeActivityActivityTable table) => table.filter(static _ => true);
}
