using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.World;

/// <summary>
/// Requests the data that the world needs, and waits for all replies. An error also counts as a reply, so that the player can still enter the world.
/// </summary>
internal sealed class WorldArrivals : IWaitable
{
    private readonly HashSet<MessageId> missing =
    [
        MessageId.ReqWorldWar, MessageId.ReqCycleBattle, MessageId.ReqCycleBattleInfo, MessageId.ReqMailInfo, MessageId.ReqRunPath,
        MessageId.NewActivityCfgReq, MessageId.NewActivityUserDataReq, MessageId.NewActivityUserDetailReq,
    ];

    private bool hasAskedForTeams;

    public WorldArrivals()
    {
        NetManager.Instance.Handled += Note;
        AskForState();
        AskForLists();
        AskForActivities();
    }

    public bool IsDone => missing.Count == 0;

    /// <summary>Names of the missing replies, for the log.</summary>
    public string Missing => string.Join(", ", missing);

    public void Stop() => NetManager.Instance.Handled -= Note;

    private static void AskForState()
    {
        NetHelper.reqWorldWar();
        NetHelper.reqCycleBattle();
        NetHelper.send(NetRpc.Create(MessageId.CSGetResourcesSoldier, null, (NetMessage answer) => TakeMonsters(answer)));
        NetHelper.send(NetRpc.Create(MessageId.CSGetHeroChallenge, null, (NetMessage answer) => TakeChallenges(answer)));
        NetHelper.reqMailInfo();
        Player.RefreshPlayerPath(null);
    }

    /// <summary>Requests data that may still arrive after loading has finished.</summary>
    private static void AskForLists()
    {
        NetHelper.send(MessageId.CSLittleWarTeamReq);
        NetHelper.reqFriendAndBlackInfo();
        NetHelper.send(MessageId.SCRecentChatInfoNtf);
        NetHelper.send(MessageId.WorkAgentFieldInfo);
        NetHelper.send(MessageId.WorkAgentEventAllReq);
        NetHelper.reqShopItem(Const.Shops.SHOP_FIXED);
        Player.ReqFriendReqListData();
        Player.ReqPayBackData();
        NetHelper.reqGetAllLegionInvasion();
    }

    /// <summary>Sends the versions of the activities that are stored on this machine, so that the server only returns newer ones.</summary>
    private static void AskForActivities()
    {
        ServerConfigData.Initialize();
        LevelLoader.Instance.StartTask(ServerConfigData.ReadNewActivityData(
            static known =>
            {
                Player.NewActivityConfigDatas = known;
                var request = new NewActivityCfgReq();
                request.Cvs.Add(known.Select(static activity => new NewActivityCfgVersion { Id = activity.Id, Notifyversion = activity.Notifyversion }));
                NetHelper.send(MessageId.NewActivityCfgReq, request);
            },
            static () => NetHelper.send(MessageId.NewActivityCfgReq)));
        NetHelper.send(MessageId.NewActivityUserDataReq);
    }

    private static void TakeMonsters(NetMessage answer)
    {
        Player.ResourceMonsterData.Clear();
        if (Util.BodyOf<Shareproto.GetResourcesSoldiers>(answer) is { } monsters)
            Player.ResourceMonsterData.AddRange(monsters.Soldier.Select(static soldier => new ResourceMonsterData(soldier)));
    }

    private static void TakeChallenges(NetMessage answer) =>
        Player.HeroChallengeData.InitEventData(Util.BodyOf<Shareproto.GetHeroChallenges>(answer)?.Challenge ?? []);

    private void Note(NetMessage message)
    {
        missing.Remove(message.Type);
        if (message.Error != ErrorCode.NoError)
        {
            // Some details are requested only after another request has succeeded. If that request failed, don't wait for its details, because they
            // were never requested.
            if (message.Type == MessageId.ReqCycleBattle)
                missing.Remove(MessageId.ReqCycleBattleInfo);
            if (message.Type == MessageId.NewActivityCfgReq)
                missing.Remove(MessageId.NewActivityUserDetailReq);
        }

        if (missing.Count == 0 && !hasAskedForTeams)
            AskForTeams();
    }

    /// <summary>Requests the marches of the player's teams, after all other replies have arrived.</summary>
    private void AskForTeams()
    {
        hasAskedForTeams = true;
        for (var i = 0; i < Player.TeamSetting.Length; i++)
        {
            if (Player.TeamSetting[i] == null)
                continue;
            NetHelper.reqTeamRunPath(i);
            if (!Player.ReqTeamRunPath)
                missing.Add(MessageId.ReqTeamRunPath);
        }
    }
}
