using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Pages.Court;

/// <summary>The emblems of the kinds of offices: that of the open ones, the civil and the military one.</summary>
internal static class OfficeEmblems
{
    public static Image Of(this Image[] emblems, TitleType kind) => emblems[kind switch
    {
        TitleType.TITLE_WEN => 1,
        TitleType.TITLE_WU => 2,
        _ => 0,
    }];
}
