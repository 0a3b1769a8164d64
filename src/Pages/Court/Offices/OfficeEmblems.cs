using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Pages.Court;

/// <summary>The pictures of the offices, and the emblems of their kinds: that of the open ones, the civil and the military one.</summary>
internal static class OfficeEmblems
{
    /// <summary>The sprite that shows what an office is.</summary>
    public static string PictureOf(TitleTitleData? office) => office == null ? "" : $"Office_{office.ID}";

    public static Image Of(this Image[] emblems, TitleType kind) => emblems[kind switch
    {
        TitleType.TITLE_WEN => 1,
        TitleType.TITLE_WU => 2,
        _ => 0,
    }];
}
