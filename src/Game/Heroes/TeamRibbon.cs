using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>The ribbon on a hero's card that names the troop or the line-up in which he stands.</summary>
public static class TeamRibbon
{
    /// <param name="row">His place among the rows of that kind, from 0.</param>
    public static (string Sprite, string Text) Of(TroopPageType type, int row) => type switch
    {
        TroopPageType.PVE => ("RibbonPve", Wording.Small(Util._T("LOC_HERO_TAG_PVE"), row + 1)),
        TroopPageType.PVP => ("RibbonPvp", Util._T(row == 0 ? "LOC_HERO_TAG_PVP_1" : "LOC_HERO_TAG_PVP_2")),
        _ => ("RibbonTeam", Wording.Small(Util._T("LOC_HERO_TAG_TEAM"), row + 1)),
    };
}
