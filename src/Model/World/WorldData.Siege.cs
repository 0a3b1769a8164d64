using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Sieges;
using Hufu.Game.State;
using NetMsg;

namespace Hufu.Game.World;

/// <content>The talk with the battle server during a siege. Statuses wait in a queue until the scene is ready for the next.</content>
public sealed partial class WorldData
{
    private readonly Queue<WorldWarStatusAck> statuses = [];

    public LocalWorldWarSceneData WorldWarScene { get; } = new();

    public LocalWorldWarSceneVSData WorldWarSceneVS { get; } = new();

    /// <summary>The first full status has been answered.</summary>
    public bool ReqWorldWarSceneStatus { get; private set; }

    /// <summary>The duels are known, or there are none.</summary>
    public bool ReqWorldWarSceneVSStatus { get; private set; }

    /// <summary>The siege is the tutorial's, for which the client itself makes the statuses.</summary>
    public bool FakeWorldWar { get; set; }

    /// <summary>The talk with which a mini war opens, until it has been queued; 0 for none.</summary>
    public int LastDiaLogId { get; set; }

    public Notice OnWorldWarSceneVSChanged { get; } = new();

    /// <summary>Takes the reply to an entry: it says which siege the next scene shows.</summary>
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

    /// <summary>Forgets the last siege and asks for this one. The tutorial's needs no asking: its statuses are admitted from now on.</summary>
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

    /// <summary>After a refusal the scene starts empty and is filled by the next status.</summary>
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

    /// <summary>Of a status that overtakes the full one only that counts which happens once.</summary>
    public void onWorldWarSceneAck(NetMessage message)
    {
        if (Util.BodyOf<WorldWarStatusAck>(message) is not { } status || status.WorldWarId != WorldWarScene.WorldWarId)
            return;
        if (ReqWorldWarSceneStatus)
            statuses.Enqueue(status);
        else
            WorldWarScene.TakeAppearances(status);
    }

    /// <summary>Applies the oldest status that waits, if there is one.</summary>
    public void UpdateWorldWarSceneMessage()
    {
        if (statuses.TryDequeue(out var status) && status.WorldWarId == WorldWarScene.WorldWarId)
            Apply(status);
    }

    /// <summary>Closes the link to the battle server. A mini war and the tutorial's end with that.</summary>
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
