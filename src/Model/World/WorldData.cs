using Google.Protobuf;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Onlineproto;

namespace Hufu.Game.World;

/// <summary>
/// Everything the client knows about the world that all players share: cities, wars, invaders, and resource points that countries can conquer. Each
/// login or reconnect creates a new instance, so listeners must subscribe again.
/// </summary>
public sealed partial class WorldData
{
    private WorldData()
    {
    }

    /// <summary>The data of the current login. Null before the player has entered the game for the first time.</summary>
    public static WorldData Instance { get; private set; } = null!;

    /// <summary>Raised when a new <see cref="WorldData"/> was created, or the current one was cleared.</summary>
    public static Notice<WorldData> OnBegun { get; } = new();

    /// <summary>Prepares empty data before the player enters the game.</summary>
    /// <param name="force">Whether to create a new object. Otherwise, an existing one is cleared and used again.</param>
    public static void Initialize(bool force)
    {
        if (Instance == null || force)
        {
            Instance = new WorldData();
            Instance.ListenToPushes();
        }
        else
        {
            Instance.Reset();
        }

        OnBegun.Raise(Instance);
    }

    /// <summary>Fills in the data that the server sends when the player enters the game.</summary>
    public void setData(sc_enter_srv reply)
    {
        onAllCityForcesAck(Replay(MessageId.ReqAllCityForces, reply.AllCityForces));
        onForceResourceInfoAck(Replay(MessageId.ReqForceResourceInfo, reply.ForceResourceInfo));
    }

    private static NetMessage Replay<TBody>(MessageId type, TBody? body)
        where TBody : class, IMessage, new() => NetMessage.Create(type, body ?? new TBody());

    private void ListenToPushes()
    {
        Pushes.Take(MessageId.ReqAllCityForces, onAllCityForcesAck);
        Pushes.Take(MessageId.ReqCityInfo, onCityInfoAck);
        Pushes.Take(MessageId.ReqHeroClass, onHeroClassAck);
        Pushes.Take(MessageId.SCCityInfoAck, OnCityDurabilityAck);
        Pushes.Take(MessageId.SCCityChangeForceNtf, onSCCityChangeForceNtf);

        Pushes.Take(MessageId.ReqWorldWar, onWorldWarAck);
        Pushes.Take(MessageId.WorldWarPrepare, onWorldWarPrepare);
        Pushes.Take(MessageId.WorldWarEnd, onWorldWarEnd);
        Pushes.Take(MessageId.WorldWarStatusAck, onWorldWarSceneAck);
        NetManager.Instance.on(MessageId.ReqWorldWarInfo, onWorldWarInfoAck);
        NetManager.Instance.on((MessageId)Const.ProtoCmd.WorldWarStartToOnline, onWorldWarStart);

        Pushes.Take(MessageId.ReqForceResourceInfo, onForceResourceInfoAck);
        Pushes.Take(MessageId.ReqForceResourceDetailInfo, onForceResourceDetailInfoAck);
        Pushes.Take(MessageId.SCNotifyLegionInvasion, onBarbariansMonsterUpdate);
        Pushes.Take(MessageId.CSGetAllLegionInvasion, onBarbariansMonsterInfoNtf);
    }

    private void Reset()
    {
        ReqResource = ReqWorldWarSceneStatus = ReqWorldWarSceneVSStatus = false;
        cities.Clear();
        heroClasses.Clear();
        awaited.Clear();
        wars.Clear();
        resources.Clear();
        invaders.Clear();
        BarbariansMonstersIndex.Clear();
    }
}
