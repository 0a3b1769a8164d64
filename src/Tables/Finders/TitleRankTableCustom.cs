namespace Hufu.Tables;

public static partial class TitleRankTableCustom
{
    /// <summary>The rank that opens a title.</summary>
    public static TitleRankData? findByTitle(this TitleRankTable table, int title) => table.find(row => row.Titles.Contains(title));
}
