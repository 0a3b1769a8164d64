namespace Hufu.Tables;

public static partial class CampBarrackCustom
{
    /// <summary>Returns a new list of all rows.</summary>
    public static List<CampBarrackListData> find(this CampBarrackListTable table) => table.filter(static _ => true);
}
