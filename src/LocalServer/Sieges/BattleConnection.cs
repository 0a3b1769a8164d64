using Google.Protobuf;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Sieges;

/// <summary>
/// A client's connection to the battle server, which runs the sieges. Only the client closes the connection after a siege. If the server closed it,
/// the client would treat this as a network failure and log in again.
/// </summary>
internal sealed class BattleConnection(Realm realm, Peer peer) : Connection(realm, peer)
{
    private Player? player;

    public Player Player => player ?? throw new Refusal(ErrorCode.PleaseLoginFirst);

    /// <summary>Id of the war that the player has entered; 0 if none.</summary>
    public ulong War { get; private set; }

    /// <summary>Returns the siege that a request is about. Refuses the request if the player hasn't entered this siege.</summary>
    public Siege Siege(ulong war)
    {
        Refusal.Unless(Player.BattleLink == this && war == War, ErrorCode.WorldWarNoFound);
        return Sieges.Siege.Running(Realm, war);
    }

    public void Push(MessageId type, IMessage body) => Realm.Outbox.Add(this, type, body);

    /// <summary>Stops sending the siege to the player. Their troops continue to fight.</summary>
    public void Leave()
    {
        if (player?.BattleLink == this)
            player.BattleLink = null;
        War = 0;
    }

    protected override IMessage? Answer(Frame request) =>
        AnswerTable<BattleConnection>.Knows(request.Type) ? AnswerTable<BattleConnection>.Answer(this, request) : throw new NoAnswerException();

    protected override void End() => Leave();

    /// <summary>
    /// Enters a siege. Players without a team there can watch. A mini war (a siege against the computer) can only be entered by the player who fights
    /// it.
    /// </summary>
    [Answers(MessageId.ReqEnterWorldWar)]
    private static EnterWorldWarAck Enter(BattleConnection client, ReqEnterWorldWar request)
    {
        var roles = client.Realm.Accounts.Find(request.Session).Roles.Values;
        var player = roles.FirstOrDefault(role => role.Id == request.Userid) ?? throw new Refusal(ErrorCode.UserIsNotExist);
        var siege = Sieges.Siege.Running(client.Realm, request.WorldWarId);
        siege.Admit(player);
        if (siege.Script == null)
            player.Did(GoalType.ENTER_WORLD_WAR);
        client.Leave();
        client.player = player;
        client.War = request.WorldWarId;
        player.BattleLink = client;
        return new EnterWorldWarAck
        {
            WorldWarId = request.WorldWarId,
            SceneId = (uint)siege.Field!.Scene,
            Force = (WorldWarSceneForceType)siege.SideOf(player),
            Dialogid = siege.Script?.Talk ?? 0,
        };
    }

    [Answers(MessageId.ReqLeaveWorldWar)]
    private static LeaveWorldWarAck Leave(BattleConnection client, ReqLeaveWorldWar request)
    {
        if (client.player is { } player && client.Realm.Get<Siege>(client.War) is { Script: null, Field: not null } siege)
            siege.CountTeams(player);
        client.Leave();
        return new LeaveWorldWarAck { WorldWarId = request.WorldWarId };
    }

    [Answers(MessageId.ReqAllWorldWarStatus)]
    private static WorldWarStatusAck Show(BattleConnection client, ReqAllWorldWarStatus request) => new SiegeView(client.Siege(request.WorldWarId), client.Player).Whole();

    [Answers(MessageId.CSLoadMiniWorldWarFin, IsAwaited = true)]
    private static void Loaded(BattleConnection client, CSLoadMiniWorldWarFin request)
    {
        if (client.Siege(request.WorldWarId).Script is { } script)
            script.IsLoaded = true;
        else
            client.Realm.Get<SiegeDuels>(request.WorldWarId).Hasten();
    }
}
