using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>
/// Chooses the sprite and the text of a ribbon on a hero's card. The ribbon names a team that the hero belongs to, for example "Troop 1".
/// </summary>
public static class TeamRibbon
{
    /// <param name="row">Index of the team or battle formation.</param>
    public static (string Sprite, string Text) Of(TroopPageType type, int row) => type switch
    {
        TroopPageType.PVE => ("RibbonPve", Wording.Small(Util._T("LOC_HERO_TAG_PVE"), row + 1)),
        TroopPageType.PVP => ("RibbonPvp", Util._T(row == 0 ? "LOC_HERO_TAG_PVP_1" : "LOC_HERO_TAG_PVP_2")),
        _ => ("RibbonTeam", Wording.Small(Util._T("LOC_HERO_TAG_TEAM"), row + 1)),
    };
}
