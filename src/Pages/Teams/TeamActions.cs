using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>Actions for the player's five teams, such as refilling a team with soldiers. Several pages share these actions.</summary>
internal static class TeamActions
{
    /// <summary>Number of soldiers who aren't assigned to a team.</summary>
    public static int Reserve => Player.Soldiers[0];

    /// <summary>Maximum total cost of the heroes in one team at the player's level.</summary>
    public static int LeadershipLimit => PlayerCaptainPointTable.Instance.findByLevel(Player.PlayerLevel)?.CaptainPoint ?? int.MaxValue;

    public static int LeadershipOf(IEnumerable<LocalHeroData?> heroes) => heroes.Sum(static hero => hero?.BaseHeroData.CaptainPoint ?? 0);

    public static List<LocalHeroData> HeroesOf(int team) => [.. Player.GetTeamInfoById(team)?.Team.OfType<LocalHeroData>() ?? []];

    public static bool IsAway(int team) => Player.getTeamMoveData(team) is { CurrentCityId: < 1 };

    /// <summary>
    /// Whether the team's heroes and soldiers can be changed. The team must be in a city, and must not belong to a group of teams that march
    /// together.
    /// </summary>
    public static bool IsAtHome(int team) => !IsAway(team) && Player.GetTeamInfoById(team) is { LegionId: 0 };

    public static Vector3? PlaceOf(int team) => Player.getTeamMoveData(team) is { } march ? Util.GetPosition(march, team) : null;

    public static void Edit(int team) => MenuHelper.ShowTroopPage(TroopPageType.TEAM, team);

    /// <summary>
    /// Sends a team back to the city of the player's camp. If an adviser has given the team a job, only asks whether to end that job.
    /// </summary>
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

    /// <summary>Refills a team with soldiers from the reserve. The server decides how many soldiers the team gets.</summary>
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
