/*
 * Edits Player.PvpFormationSetting with each formation on its own: a hero is searched for only in
 * the shown row, joining it removes nobody from another row, and Submit sends the shown row or
 * nothing.
 */
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;

namespace Hufu.Pages.Teams;

/// <summary>The attacking and defending formations for the arena. A hero can be in both, and neither can be empty.</summary>
internal sealed class PvpLineUps : LineUps
{
    public override TroopPageType Kind => TroopPageType.PVP;

    public override int Rows => PlayerData.PvpNumber;

    public override string TitleKey => "LOC_UI_TROOP_TITLE_2";

    /// <summary>
    /// Zero hides both arrow buttons of the page: the left one needs a value above 0, the right one
    /// a row below -1.
    /// </summary>
    public override int RowsToStepThrough => 0;

    public override LocalHeroData? At(int row, int place) => Player.PvpFormationSetting[row, place];

    public override void Put(int row, int place, LocalHeroData? hero) => Player.ChangePvpFormationSetting(row, place, hero);

    public override string NameOf(int row) =>
        Util._T(row == EffectData.PVP_ATTACK_TEAM_INDEX ? "LOC_UI_PVP_ATTACK_FORMATION" : "LOC_UI_PVP_DEFEND_FORMATION");

    /// <summary>
    /// With one hero left the count is 1, so that hero has to stay.
    /// </summary>
    public override string? WhyNoneMayLeave(int row) => GetHeros(row).Count < 2 ? "LOC_UI_COMMON_PVP_TEAM_NOCAN_NULL" : null;

    public override int GetMemberIndex(LocalHeroData hero, int shownRow) => Find(hero, shownRow, 1);

    public override bool RemoveHeroFromOtherTeam(LocalHeroData hero) => true;

    public override void Submit(int shownRow)
    {
        if (ChangedRows().Contains(shownRow))
            NetHelper.SetPvpHeroFormation(shownRow);
    }
}
