namespace Hufu.Tables;

public static partial class TitleRankTableCustom
{
    /// <summary>Returns the rank that unlocks a title.</summary>
    public static TitleRankData? findByTitle(this TitleRankTable table, int title) => table.find(row => row.Titles.Contains(title));
}
