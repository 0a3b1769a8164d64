using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Sieges;
using Hufu.Game.State;
using NetMsg;

namespace Hufu.Game.World;

/// <content>The communication with the battle server during a siege. Status messages wait in a queue until the scene is ready for the next
/// one.</content>
public sealed partial class WorldData
{
    private readonly Queue<WorldWarStatusAck> statuses = [];

    public LocalWorldWarSceneData WorldWarScene { get; } = new();

    public LocalWorldWarSceneVSData WorldWarSceneVS { get; } = new();

    /// <summary>Whether the request for the first complete status has been answered.</summary>
    public bool ReqWorldWarSceneStatus { get; private set; }

    /// <summary>Whether the state of the duels has been received, or there are none.</summary>
    public bool ReqWorldWarSceneVSStatus { get; private set; }

    /// <summary>Whether this is the tutorial's siege, for which the client creates the status messages itself.</summary>
    public bool FakeWorldWar { get; set; }

    /// <summary>Id of the opening dialog of a mini war, until it has been queued; 0 if there is none.</summary>
    public int LastDiaLogId { get; set; }

    public Notice OnWorldWarSceneVSChanged { get; } = new();

    /// <summary>Prepares the next siege scene with the reply to the request to enter a war.</summary>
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

    /// <summary>Removes the data of the last siege and requests the status of this one. For the tutorial's siege nothing is requested.</summary>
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

    /// <summary>Requests the complete status. If the server refuses, the scene starts empty and the following status messages fill it.</summary>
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

    /// <summary>Handles a status message. If it arrives before the first complete status, only its one-time events are used.</summary>
    public void onWorldWarSceneAck(NetMessage message)
    {
        if (Util.BodyOf<WorldWarStatusAck>(message) is not { } status || status.WorldWarId != WorldWarScene.WorldWarId)
            return;
        if (ReqWorldWarSceneStatus)
            statuses.Enqueue(status);
        else
            WorldWarScene.TakeAppearances(status);
    }

    /// <summary>Applies the oldest waiting status message, if there is one.</summary>
    public void UpdateWorldWarSceneMessage()
    {
        if (statuses.TryDequeue(out var status) && status.WorldWarId == WorldWarScene.WorldWarId)
            Apply(status);
    }

    /// <summary>Closes the connection to the battle server. If this was a mini war or the tutorial's war, also removes the war.</summary>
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
