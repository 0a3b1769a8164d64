/*
 * Keeps one reply of the server in `side` and shows it as a scrolling list. The page must be shown
 * with a ForceResourceTroopsAck, as Open does, because _prepare_ casts InitialData to it. World
 * events lead to RefreshTroopList, which asks again for the same point and side, replaces `side`
 * and redraws through RefreshTeamList. The callback set in _init_ reads `side` whenever a row is
 * filled, so `side` must be replaced before the list is shown again.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Game.World;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>Lists the troops that gather at a resource point, or those that attack it. Requests the list again whenever the point changes.</summary>
public sealed class ForceResourceTroopListUI : PopupPage
{
    public Node CloseBtn;
    public Node Background;
    public Label TeamTitle;
    public Label TeamNum;
    public Node EmptyTip;
    public UIBetterWrapContent TeamWrapContent;

    private ForceResourceTroopsAck side;

    /// <summary>Requests the troops that defend a resource point, or those that attack it, and opens the page that lists them.</summary>
    public static void Open(Component asker, ulong point, bool isDefender) => asker.Ask(
        done => NetHelper.reqForceResourceTroops(point, isDefender, done),
        static (ForceResourceTroopsAck troops) => MenuManager.Instance.showPage(Const.Menu.PAGE_FORCE_RESOURCE_TROOP_LIST, troops));

    protected override void _init_()
    {
        LeaveBy(CloseBtn, Background);
        TeamWrapContent.onUpdateItem = item =>
        {
            var troop = side.Troops[item.actualIndex];
            item.trans.Get<ForceResourceTroopListTroop>()!.Init(troop, Util.GetResourceNearCityPosition(side.Uid), StateOf(troop));
        };
    }

    protected override void _prepare_()
    {
        side = (ForceResourceTroopsAck)InitialData!;
        TeamTitle.Text = Util._T(side.IsDefencer
            ? "LOC_UI_FORCERESOURCETROOPLISTUI_COLLECT_TROOP_COUNT"
            : "LOC_UI_FORCERESOURCETROOPLISTUI_ATTCKING_TROOP_COUNT");
        RefreshTeamList();
    }

    protected override void Follow(Following on)
    {
        on.Hear(WorldData.Instance.OnResourceChanged, RefreshTroopList);
        on.Hear(WorldData.Instance.OnResourceDetailChanged, points =>
        {
            if (points.Contains(side.Uid))
                RefreshTroopList();
        });
    }

    private void RefreshTroopList()
    {
        // The reply may come after the page has moved on to another visit. It is dropped then, so
        // that it can't overwrite `side` with another point's troops. A reply without a troop list
        // leaves the old list in place.
        var visit = Visit;
        NetHelper.reqForceResourceTroops(side.Uid, side.IsDefencer, call =>
        {
            if (Visit != visit || Util.BodyOf<ForceResourceTroopsAck>(call.Response!) is not { } troops)
                return;
            side = troops;
            RefreshTeamList();
        });
    }

    private void RefreshTeamList()
    {
        EmptyTip.Active = side.Troops.Count == 0;
        TeamNum.Text = $"{side.Troops.Count}";
        TeamWrapContent.Show(side.Troops.Count);
    }

    /// <summary>
    /// A defender gets Exploit. An attacker gets Battle only if both its user and its heroes match
    /// the attacking team in the world data, and otherwise Support, also when that data is missing.
    /// If troop.Team is null, the user comparison fails first, so its HeroId isn't read.
    /// </summary>
    private ForceResourceTeam.TeamState StateOf(ForceResourceTroopInfo troop)
    {
        if (side.IsDefencer)
            return ForceResourceTeam.TeamState.Exploit;
        var inFront = WorldData.Instance.GetResourceByUid(side.Uid)?.DetailInfo?.AttackerInfo?.Info?.Team;
        var isInFront = inFront != null && inFront.UserId == troop.Team?.UserId && inFront.HeroId.Equals(troop.Team.HeroId);
        return isInFront ? ForceResourceTeam.TeamState.Battle : ForceResourceTeam.TeamState.Support;
    }
}
