/*
 * Turns news about resource points into localized sentences for the system chat. It arrives in two
 * ways: init registers handlers for two server messages, and other game code calls the public
 * notify methods directly. Both ways look up the point, the team leader and the nearby city, then
 * end in Chat for news of a country or in Tell for the player's own teams, which adds hints. The
 * class keeps no state of its own; points come from WorldData and teams from Player.
 */
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Teams;

/// <summary>
/// Writes to the system chat what happens at the resource points that countries fight for. Events of the player's own teams are also shown as hints
/// on the screen.
/// </summary>
public sealed class ForceResourceNotification : GoSingleton2<ForceResourceNotification>
{
    /// <summary>Subscribes to the server's messages. Call this again after a connection was restored.</summary>
    public void init()
    {
        // Clearing both slots first lets init run repeatedly, each time starting from the same
        // state.
        _release();
        NetManager.Instance.setMessageNotify(MessageId.NotifyForceResourceGet, onNotifyForceResourceGet);
        NetManager.Instance.setMessageNotify(MessageId.NotifyForceResourceBattle, onNotifyForceResourceBattle);
    }

    /// <summary>
    /// TellOfTeam stays silent when WorldData doesn't know the point, so a dispatch to an unknown
    /// id leaves no trace in the chat.
    /// </summary>
    public void notifyDispatchTeamToResource(int teamId, ulong resourceId) =>
        TellOfTeam("LOC_FORCERESOURCENOTIFICATION_ATTCK_TO_GUILD", teamId, resourceId);

    public void notifyTeamReachResource(int teamId, ulong resourceId) =>
        TellOfTeam("LOC_FORCERESOURCENOTIFICATION_REACHED_AND_COLLECT_RES", teamId, resourceId);

    /// <summary>
    /// No point is looked up here, so this message is sent in any case, with an empty leader name
    /// if the team isn't found.
    /// </summary>
    public void notifyTeamReturnBack(int teamId) =>
        Tell(Util.Fill("LOC_FORCERESOURCENOTIFICATION_FINISH_AND_BACK", getTeamLeaderName(teamId), getHomeTownName()));

    /// <summary>
    /// Goes to the chat only, without a hint, because it concerns a country rather than one of the
    /// player's teams. The new owner is taken from the parameter, not from the stored point, so it
    /// doesn't matter whether that was updated already.
    /// </summary>
    public void notifyResourceForceChange(ulong resourceId, int force)
    {
        if (PointAt(resourceId) is { } point)
            Chat(Util.Fill("LOC_FORCERESOURCENOTIFICATION_BE_OCCUPIED", getResourceNearCityName(point), NameOf(point), getForceName((uint)force)));
    }

    public void notifyResourceDepletion(ulong resourceId)
    {
        if (PointAt(resourceId) is { } point)
            Chat(Util.Fill("LOC_FORCERESOURCENOTIFICATION_LESS_RES", getResourceNearCityName(point), NameOf(point)));
    }

    /// <summary>
    /// Passing null as the handler is how a registration is taken back; keep this list in step with
    /// init.
    /// </summary>
    protected override void _release()
    {
        NetManager.Instance.setMessageNotify(MessageId.NotifyForceResourceGet, null);
        NetManager.Instance.setMessageNotify(MessageId.NotifyForceResourceBattle, null);
    }

    /// <summary>
    /// A message without a usable body is dropped silently.
    /// </summary>
    private static void onNotifyForceResourceGet(NetMessage message)
    {
        if (Util.BodyOf<NotifyForceResourceGet>(message) is { } haul)
            notifyTeamBackToTown(haul);
    }

    private static void onNotifyForceResourceBattle(NetMessage message)
    {
        // PointOf tries the reported id as a full id first and only then compares the lower 32
        // bits of the known points. Without a point there is no place to name, so nothing is told.
        if (Util.BodyOf<NotifyForceResourceBattle>(message) is not { } battle || PointOf(battle) is not { } point)
            return;
        // The three checks are independent, so one report can produce several messages: a player
        // who wins at a point of their own country gets both the attack notice and the victory.
        // The attacker is the side that doesn't hold the point. If country 2 holds it and wins
        // against country 3, the attacker is 3; if 3 wins, it is 3 again.
        if (point.Info.Force == Player.ForceId)
            notifyResourceBeAttacked(point, battle.WinnerForce == point.Info.Force ? battle.LoserForce : battle.WinnerForce);
        if (battle.WinnerId == Player.PlayerId)
            notifyBattleWin(battle, point);
        if (battle.LoserId == Player.PlayerId)
            notifyBattleLose(battle, point);
    }

    private static void notifyTeamBackToTown(NotifyForceResourceGet haul)
    {
        var goods = Wording.Within(Util.GetResourceName((int)haul.ResType));
        // The total covers the player's share and the country's share, but not the contribution.
        // With NumPersonal 30 and NumCity 70 the lines speak of 100 brought back, 70 given to the
        // country and 30 kept.
        var all = haul.NumPersonal + haul.NumCity;
        var back = Util.Fill("LOC_FORCERESOURCENOTIFICATION_BACK", getTeamLeaderName((int)haul.TeamId), getHomeTownName());
        if (all == 0)
        {
            Tell(back + Util.Fill("LOC_FORCERESOURCENOTIFICATION_NOT_GET", goods));
            return;
        }

        // The return sentence is joined to the first line, so this makes three hints, not four.
        Tell(
            back + Util.Fill("LOC_FORCERESOURCENOTIFICATION_BACK_WITH", goods, all),
            Util.Fill("LOC_FORCERESOURCENOTIFICATION_GIVE_TO_COUNTRY", goods, haul.NumCity, haul.NumContribution),
            Util.Fill("LOC_FORCERESOURCENOTIFICATION_GET_REWARD", goods, haul.NumPersonal));
    }

    private static void notifyResourceBeAttacked(LocalForceResourceData point, uint attacker) => Chat(Util.Fill(
        "LOC_FORCERESOURCENOTIFICATION_BE_ATTCKED", getResourceNearCityName(point), NameOf(point), getForceName(point.Info.Force), getForceName(attacker)));

    private static void notifyBattleWin(NotifyForceResourceBattle battle, LocalForceResourceData point)
    {
        // All parts are joined into one string, so the whole victory appears as a single hint.
        var leader = getTeamLeaderName((int)battle.WinnerTeamId);
        Tell(Encounter(leader, point)
            + Util.Fill("LOC_FORCERESOURCENOTIFICATION_ENEMY_BEATED", leader)
            + Loss("LOC_FORCERESOURCENOTIFICATION_", battle.WinnerSoldiersBefore, battle.WinnerSoldiersAfter)
            + Loss("LOC_FORCERESOURCENOTIFICATION_LOSE_RES", battle.WinnerResourcesBefore, battle.WinnerResourcesAfter));

        // The comparison drops the sentence when nothing was lost and also keeps the unsigned
        // subtraction from wrapping around. 500 before and 380 after gives 120; 380 before and 380
        // after gives an empty text.
        string Loss(string key, uint before, uint after) => after < before ? Util.Fill(key, leader, before - after) : "";
    }

    private static void notifyBattleLose(NotifyForceResourceBattle battle, LocalForceResourceData point)
    {
        var leader = getTeamLeaderName((int)battle.LoserTeamId);
        Tell(Encounter(leader, point) + Util.Fill("LOC_FORCERESOURCENOTIFICATION_ALL_BEATED", leader));
    }

    private static string Encounter(string leader, LocalForceResourceData point) =>
        Util.Fill("LOC_FORCERESOURCENOTIFICATION_REACHED_AND_ATTCK", leader, getResourceNearCityName(point), NameOf(point));

    private static void TellOfTeam(string key, int teamId, ulong resourceId)
    {
        if (PointAt(resourceId) is { } point)
            Tell(Util.Fill(key, getTeamLeaderName(teamId), getResourceNearCityName(point), NameOf(point)));
    }

    /// <summary>Adds all lines to the chat as one message, and shows them as separate hints one after another.</summary>
    private static void Tell(params ReadOnlySpan<string> lines)
    {
        // Needs at least one line, as an empty call would fail here. Three lines a, b and c are
        // folded from the left: a with b, then that result with c.
        var all = lines[0];
        foreach (var line in lines[1..])
            all = Util.Fill("LOC_FORCERESOURCENOTIFICATION_NEXT", all, line);
        Chat(all);
        foreach (var line in lines)
            MenuHelper.ShowHintPage(HintType.HINT_RESOURCE, line);
    }

    private static void Chat(string text) => Player.addLocalSystemMessage(ChatType.SystemChat, text);

    private static LocalForceResourceData? PointAt(ulong resourceId) => WorldData.Instance.GetResourceByUid(resourceId);

    /// <summary>Returns the resource point where a battle took place. The server's report contains only the lower half of the point's id.</summary>
    private static LocalForceResourceData? PointOf(NotifyForceResourceBattle battle) =>
        PointAt(battle.ResourceId) ?? WorldData.Instance.Resources.Values.FirstOrDefault(point => (uint)point.Info.Uid == battle.ResourceId);

    private static string NameOf(LocalForceResourceData point) => Wording.Within(Util.GetResourceNameByType((int)point.Info.Type));

    private static string getForceName(uint force) => ForceForceTable.Instance.findById((int)force) is { } row ? Util._T(row.Name) : "";

    /// <summary>
    /// An unknown team, or one without a leader, gives an empty name, and the sentence around it is
    /// still sent.
    /// </summary>
    private static string getTeamLeaderName(int teamId) => Player.GetTeamInfoById(teamId)?.Leader is { } hero ? Util._T(hero.BaseHeroData.Name1) : "";

    private static string getHomeTownName() => Util.CityName(Player.CampCityId);

    /// <summary>
    /// Returns the name of a city near the resource point. This is the last city on the way from the player's camp to the point. If there is no city
    /// on the way, returns the name of a city at one end of the point's road.
    /// </summary>
    private static string getResourceNearCityName(LocalForceResourceData point)
    {
        // Without a known road the place stays empty instead of stopping the message.
        if (Util.RoadOfForceResource(point.Info.Uid) is not { } road)
            return "";
        var city = Util.sGetNearestCityAroundPath(road);
        // A negative result means that no city was found along the way, so the point's own road
        // decides.
        if (city < 0)
            city = Util.GetResourceNearCityIdByResourceId(point.Info.Uid);
        // A city without a name appears as its number, for example 17.
        return Util.CityName(city) is { Length: > 0 } name ? name : $"{city}";
    }
}
