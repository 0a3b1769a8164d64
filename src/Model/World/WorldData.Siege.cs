using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Sieges;
using Hufu.Game.State;
using NetMsg;

namespace Hufu.Game.World;

/// <content>Exchanges messages with the battle server during a siege. The battle server sends a status message every second. The messages wait in a
/// queue until the siege's map asks for the next one.</content>
public sealed partial class WorldData
{
    private readonly Queue<WorldWarStatusAck> statuses = [];

    public LocalWorldWarSceneData WorldWarScene { get; } = new();

    public LocalWorldWarSceneVSData WorldWarSceneVS { get; } = new();

    /// <summary>Whether the battle server has answered the request for the complete status.</summary>
    public bool ReqWorldWarSceneStatus { get; private set; }

    /// <summary>Whether the battle server has sent the state of the duels. Also true if the siege has no duels.</summary>
    public bool ReqWorldWarSceneVSStatus { get; private set; }

    /// <summary>
    /// Whether this is the siege in the tutorial. There is no battle server then, and the client creates the status messages itself.
    /// </summary>
    public bool FakeWorldWar { get; set; }

    /// <summary>Id of the dialog to show when the player enters a mini war or returns to it. 0 if there is none.</summary>
    public int LastDiaLogId { get; set; }

    public Notice OnWorldWarSceneVSChanged { get; } = new();

    /// <summary>Stores which siege the player enters, and on which side. Call this before the siege's map is loaded.</summary>
    /// <param name="entry">The server's answer to the request to enter the siege.</param>
    public void EnterWorldWarScene(EnterWorldWarAck entry, WorldWarSceneType type)
    {
        var scene = WorldWarScene;
        scene.WorldWarId = entry.WorldWarId;
        scene.WorldWarSceneId = (int)entry.SceneId;
        scene.WorldWarSceneType = type;
        scene.WorldWarSceneForceType = (Sieges.WorldWarSceneForceType)entry.Force;
        scene.End = null;
        scene.CopyId = GetWorldWar(entry.WorldWarId)?.WorldWarCopyId ?? 0;
        LastDiaLogId = type == WorldWarSceneType.MINI_WORLD_WAR ? (int)entry.Dialogid : 0;
    }

    /// <summary>
    /// Removes the data of the last siege and requests the state of the new one. Nothing is requested for the siege in the tutorial.
    /// </summary>
    public void StartWorldWarScene()
    {
        WorldWarScene.Clear();
        WorldWarSceneVS.Clear();
        statuses.Clear();
        ReqWorldWarSceneStatus = FakeWorldWar;
        ReqWorldWarSceneVSStatus = FakeWorldWar || WorldWarScene.WorldWarSceneType != WorldWarSceneType.WORLD_WAR;
        if (!ReqWorldWarSceneStatus)
            ReqAllWorldWarStatus();
        if (ReqWorldWarSceneVSStatus)
            return;
        Pushes.Take(MessageId.WorldWarVSBattleStatusAck, onWorldWarVsbattleStatusAck);
        AskBattleServer(MessageId.ReqAllWorldWarVSBattleStatus, new ReqAllWorldWarVSBattleStatus { WorldWarId = WorldWarScene.WorldWarId }, reply =>
        {
            TakeDuels(reply);
            ReqWorldWarSceneVSStatus = true;
        });
    }

    /// <summary>
    /// Requests the complete status of the siege. If the server answers with an error, the map starts empty, and later status messages fill it.
    /// </summary>
    public void ReqAllWorldWarStatus() => AskBattleServer(MessageId.ReqAllWorldWarStatus, new ReqAllWorldWarStatus { WorldWarId = WorldWarScene.WorldWarId }, reply =>
    {
        ReqWorldWarSceneStatus = true;
        if (reply.GetData<WorldWarStatusAck>() is not { } status)
            return;
        if (LastDiaLogId > 0 && status.Dialogid.Count == 0 && status.Blockid.Count == 0)
        {
            status.Dialogid.Add((uint)LastDiaLogId);
            status.Blockid.Add(0);
        }

        LastDiaLogId = 0;
        statuses.Enqueue(status);
    });

    /// <summary>
    /// Handles a message about changes in the siege. Until the client has received the complete status of the siege, most changes are ignored,
    /// because the complete status will include their results. Only dialogs, effects and the arrival of heroes are handled at once, because the
    /// complete status might lack them.
    /// </summary>
    public void onWorldWarSceneAck(NetMessage message)
    {
        if (Util.BodyOf<WorldWarStatusAck>(message) is not { } status || status.WorldWarId != WorldWarScene.WorldWarId)
            return;
        if (ReqWorldWarSceneStatus)
            statuses.Enqueue(status);
        else
            WorldWarScene.TakeAppearances(status);
    }

    /// <summary>Takes the oldest status message from the queue and applies it. Does nothing if the queue is empty.</summary>
    public void UpdateWorldWarSceneMessage()
    {
        if (statuses.TryDequeue(out var status) && status.WorldWarId == WorldWarScene.WorldWarId)
            Apply(status);
    }

    /// <summary>
    /// Leaves the siege and closes the connection to the battle server. Mini wars and the war in the tutorial are over when the player leaves, so
    /// they are removed from the list of wars.
    /// </summary>
    public void EndWorldWarScene()
    {
        if (!FakeWorldWar)
            NetManager.Instance.HangUp(Const.Server.BattleServer);
        NetManager.Instance.setMessageNotify(MessageId.WorldWarVSBattleStatusAck, null);
        ReqWorldWarSceneStatus = false;
        ReqWorldWarSceneVSStatus = false;
        if (FakeWorldWar || WorldWarScene.WorldWarSceneType == WorldWarSceneType.MINI_WORLD_WAR)
            wars.Remove(WorldWarScene.WorldWarId);
        WorldWarScene.WorldWarId = 0;
        WorldWarScene.CopyId = 0;
        WorldWarScene.EffectInfos.Clear();
    }

    private static void AskBattleServer(MessageId type, Google.Protobuf.IMessage request, Action<NetMessage> answered) =>
        NetManager.Instance.send(Const.Server.BattleServer, NetRpc.Create(type, request, answered));

    private void onWorldWarVsbattleStatusAck(NetMessage message)
    {
        if (!ReqWorldWarSceneVSStatus)
            return;
        TakeDuels(message);
        OnWorldWarSceneVSChanged.Raise();
    }

    private void TakeDuels(NetMessage message)
    {
        if (Util.BodyOf<WorldWarVSBattleStatusAck>(message) is { } duels)
            WorldWarSceneVS.Ack = duels;
    }
}
