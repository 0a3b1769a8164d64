using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.Sieges;

/// <summary>Takes the player into a siege and out of it.</summary>
public static class SiegeEntry
{
    private const string SceneName = "WorldWarScene";
    private const string WorldLevel = "World2";
    private const int SimulatedScene = 1;

    /// <summary>Raised just before a siege with other players is loaded.</summary>
    public static Notice OnEntering { get; } = new();

    /// <summary>Connects to the battle server of a war and loads the siege. Can be called again after a failure.</summary>
    /// <param name="failed">Called if the war isn't in the player's list of wars, its server can't be reached, or the server refuses the
    /// player.</param>
    public static void Enter(ulong warId, WorldWarSceneType type = WorldWarSceneType.WORLD_WAR, Action? failed = null)
    {
        // Load the shop's items now, because the player can buy a token for another attack during the siege.
        NetHelper.reqShopItem(Const.Shops.SHOP_FIXED);
        if (WorldData.Instance.GetWorldWar(warId) is not { } war)
        {
            failed?.Invoke();
            return;
        }

        var net = NetManager.Instance;
        MenuHelper.ShowWaiting();
        net.HangUp(Const.Server.BattleServer);
        net.setConnection(Const.Server.BattleServer, war.BattleIp, war.BattlePort);
        net.connect(Const.Server.BattleServer, isOpen =>
        {
            if (isOpen)
            {
                AskForEntry(warId, type, failed);
                return;
            }

            Log.Error("Connect battle error!");
            MenuHelper.HideWaiting();
            failed?.Invoke();
        });
    }

    /// <summary>Loads the siege of the tutorial, in which the player attacks with their first team.</summary>
    public static void EnterSimulated()
    {
        WorldData.Instance.FakeWorldWar = true;
        Load(new EnterWorldWarAck { WorldWarId = LocalWorldWarData.SimulatedWar, SceneId = SimulatedScene, Force = NetMsg.WorldWarSceneForceType.Force1 }, WorldWarSceneType.WORLD_WAR);
    }

    /// <summary>Removes the tutorial's war from the list of wars. Call this if the player leaves the war's page without entering the war.</summary>
    public static void ForgetSimulated()
    {
        WorldData.Instance.RemoveWorldWar(LocalWorldWarData.SimulatedWar);
        NetHelper.reqWorldWar();
    }

    /// <summary>Disconnects from the battle server and returns to the world.</summary>
    public static void Leave()
    {
        WorldData.Instance.EndWorldWarScene();
        LevelLoader.LoadWorldLevel(WorldLevel);
    }

    /// <summary>Leaves a siege that can't be loaded, and shows the reason as soon as the world is loaded.</summary>
    internal static void TurnBack()
    {
        WorldData.Instance.EndWorldWarScene();
        LevelLoader.LoadWorldLevel(WorldLevel, force: true);
        LevelLoader.WhenLoaded(static () => MenuHelper.ShowMessageBoxInTurn(Const.GetErrorCodeLoc((int)ErrorCode.BattleSvrNoFound)));
    }

    private static void AskForEntry(ulong warId, WorldWarSceneType type, Action? failed)
    {
        var request = new ReqEnterWorldWar { WorldWarId = warId, Userid = (uint)Player.PlayerId, Session = LoginData.Instance.Session ?? "" };
        WorldData.Instance.FakeWorldWar = false;
        OpenQuestions.Send(
            request,
            done => NetManager.Instance.send(Const.Server.BattleServer, NetRpc.Create(MessageId.ReqEnterWorldWar, request, done)),
            reply =>
            {
                // Ignore a late reply: the player may already be in a battle, or a level may be loading.
                if (reply.Error == ErrorCode.NoError && IPlayerFigure.Current != null && !LevelLoader.IsLoadingLevel)
                {
                    OnEntering.Raise();
                    Load(reply.GetData<EnterWorldWarAck>()!, type);
                    return;
                }

                NetManager.Instance.HangUp(Const.Server.BattleServer);
                failed?.Invoke();
            });
    }

    private static void Load(EnterWorldWarAck entry, WorldWarSceneType type)
    {
        WorldData.Instance.EnterWorldWarScene(entry, type);
        LevelLoader.LoadWorldWarLevel(SceneName + entry.SceneId);
    }
}
