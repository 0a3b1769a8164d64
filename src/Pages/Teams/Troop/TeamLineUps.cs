/*
 * Edits Player.TeamSetting and refuses changes to teams that are away or busy. WhyNoneMayJoin and
 * WhyNoneMayLeave apply the same test to the edited row, while RemoveHeroFromOtherTeam tests the
 * team that the hero would leave. Submit sends the rows that changed since Remember.
 */
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;

namespace Hufu.Pages.Teams;

/// <summary>The teams that march through the world. A team can only be changed while it is in a city and has no task.</summary>
internal sealed class TeamLineUps : LineUps
{
    public override TroopPageType Kind => TroopPageType.TEAM;

    public override int Rows => PlayerData.TeamNumber;

    public override string TitleKey => "LOC_UI_TROOP_TITLE_1";

    public override string PurposeKey => "LOC_TROOP_PURPOSE_TEAM";

    public override string PurposeIcon => "MainTroops";

    public override int RowsToStepThrough => Util.GetTeamUnlockNum();

    public override LocalHeroData? At(int row, int place) => Player.TeamSetting[row]?.Team[place];

    public override void Put(int row, int place, LocalHeroData? hero) => Player.ChangeTeamSetting(row, place, hero);

    public override string NameOf(int row) => Util._T("LOC_UI_COMMON_TEAM") + (row + 1);

    public override string? WhyNoneMayJoin(int row)
    {
        var hasJob = false;
        // The answer arrives through a callback, so hasJob only counts if the callback runs before
        // the return below.
        Util.IsTeamAgent(row, isOnJob => hasJob = isOnJob);
        if (!TeamActions.IsAtHome(row))
            return "LOC_UI_TEAM_INFO_FORMATION_ERROR";
        return hasJob ? "LOC_UI_GUIDE_AGENT_AGENTING" : null;
    }

    public override string? WhyNoneMayLeave(int row) => WhyNoneMayJoin(row);

    /// <summary>
    /// The 0 has no effect, because the inherited search covers all rows. IsAway is tested first,
    /// so a refused hero keeps their place.
    /// </summary>
    public override bool RemoveHeroFromOtherTeam(LocalHeroData hero) =>
        !TeamActions.IsAway(GetTeamIndex(hero, 0)) && base.RemoveHeroFromOtherTeam(hero);

    public override void Submit(int shownRow)
    {
        foreach (var row in ChangedRows())
        {
            NetHelper.reqSetTeam(row);
            // Null means that the current type can stay, so no second request is sent.
            if (BetterSoldierType(Player.TeamSetting[row]!) is { } type)
                NetHelper.reqSetTeamSoldierType(row, (int)type);
        }
    }
}
