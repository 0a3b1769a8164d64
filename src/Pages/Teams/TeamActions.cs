using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>What the player can do with one of the five teams, on whichever page.</summary>
internal static class TeamActions
{
    /// <summary>Soldiers who wait for a place in a team.</summary>
    public static int Reserve => Player.Soldiers[0];

    /// <summary>The most that the heroes of one team may cost; a level without a rule has no limit.</summary>
    public static int LeadershipLimit => PlayerCaptainPointTable.Instance.findByLevel(Player.PlayerLevel)?.CaptainPoint ?? int.MaxValue;

    public static int LeadershipOf(IEnumerable<LocalHeroData?> heroes) => heroes.Sum(static hero => hero?.BaseHeroData.CaptainPoint ?? 0);

    public static List<LocalHeroData> HeroesOf(int team) => [.. Player.GetTeamInfoById(team)?.Team.OfType<LocalHeroData>() ?? []];

    public static bool IsAway(int team) => Player.getTeamMoveData(team) is { CurrentCityId: < 1 };

    /// <summary>It stands in a city and belongs to no legion: its heroes and soldiers may change.</summary>
    public static bool IsAtHome(int team) => !IsAway(team) && Player.GetTeamInfoById(team) is { LegionId: 0 };

    public static Vector3? PlaceOf(int team) => Player.getTeamMoveData(team) is { } march ? Util.GetPosition(march, team) : null;

    public static void Edit(int team) => MenuHelper.ShowTroopPage(TroopPageType.TEAM, team);

    /// <summary>Calls the team home, unless an adviser has it: then the player is offered to end that job.</summary>
    public static void Recall(int team, Action then) => Util.CheckTeamIsAgent(team, () =>
    {
        Util.TeamGoToCampCity(team);
        then();
    });

    public static void ChooseSoldierType(int team, bool isTaken = false)
    {
        if (isTaken || IsAway(team))
            Tip.Say("LOC_UI_TEAMINFOUI_NEED_GET_TROOP_BACK");
        else
            MenuManager.Instance.showPage(Const.Menu.PAGE_CHOOSE_TEAM_SOLDIER_TYPE, new TroopShowData(TroopPageType.TEAM, team, AutoSave: true));
    }

    /// <summary>Fills the team up from the reserve; how many soldiers that takes is the server's business.</summary>
    public static void Refill(Component asker, int team)
    {
        if (Reserve < 1 && MenuHelper.TryShowGetBagItemBoxPage(Const.ConsumeResourceTypeId.SOLDIERS))
            return;
        if (Tip.Refuses(WhyNotRefill(team)))
            return;
        asker.AskWithoutErrorBox(
            MessageId.ReqRecoverTeamSoldiers,
            new ReqRecoverTeamSoldiers { TeamPos = (uint)team },
            static (RecoverTeamSoldiersAck _) => Tip.Say("LOC_UI_TEAM_RECOVER_TIP"),
            static error => MenuHelper.ShowChatTooFastIndicator(Const.GetErrorCodeLoc((int)error)));
    }

    public static void ShowFates(List<LocalHeroData> heroes, TroopPageType kind, int row)
    {
        if (heroes.Count > 0)
            MenuManager.Instance.showPage(Const.Menu.PAGE_FATE_DETAIL_UI, new FateDetailInitData(heroes, Util.GetTeamTypeByType(kind), kind, row));
    }

    private static string? WhyNotRefill(int team)
    {
        if (Reserve < 1)
            return "LOC_UI_TEAM_RECOVER_FAIL_TIP";
        if (!Util.CanTeamRecover(team))
            return "LOC_UI_TEAM_RECOVER_FULL_TIP";
        return IsAtHome(team) ? null : "LOC_UI_TEAM_INFO_RECOVER_ERROR";
    }
}
