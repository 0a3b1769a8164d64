/*
 * Reads and edits Player.MiniWorldWarTeam by row and place; Submit sends the rows whose heroes
 * differ from those recorded by Remember, which must therefore have been called first.
 */
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;

namespace Hufu.Pages.Teams;

/// <summary>The player's teams for mini wars.</summary>
internal sealed class MiniWarLineUps : LineUps
{
    public override TroopPageType Kind => TroopPageType.MINI_WORLDWAR_TEAM;

    public override int Rows => PlayerData.TeamNumber;

    public override string TitleKey => "LOC_UI_TROOP_TITLE_1";

    public override FateTeamType PowerKind => FateTeamType.TEAM;

    public override LocalHeroData? At(int row, int place) => Player.MiniWorldWarTeam[row]?.Team[place];

    public override void Put(int row, int place, LocalHeroData? hero) => Player.ChangeMiniWorldWarTeam(row, place, hero);

    public override string NameOf(int row) => Util._T("LOC_UI_COMMON_TEAM") + (row + 1);

    public override void Submit(int shownRow)
    {
        foreach (var row in ChangedRows())
        {
            var team = Player.MiniWorldWarTeam[row]!;
            // Set before the request, which is given only the row's index. If BetterSoldierType
            // returns null, the team keeps its current type.
            team.TeamSoldierType = BetterSoldierType(team) ?? team.TeamSoldierType;
            NetHelper.reqSetMiniWorldWarTeam(row);
        }
    }
}
