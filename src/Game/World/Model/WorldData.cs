using Google.Protobuf;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Onlineproto;
using T = NetMsg.MessageType.Type;

namespace Hufu.Game.World;

/// <summary>
/// What the client knows of the world that all players share: cities, wars, contested resource points, invaders, the teams of others.
/// Made anew at every game entry, so whoever listens subscribes to the new one. This file tells how it begins.
/// </summary>
public sealed partial class WorldData
{
    private WorldData()
    {
    }

    /// <summary>The current model; there is none before the first game entry.</summary>
    public static WorldData Instance { get; private set; } = null!;

    /// <summary>Makes a new model when there is none or when forced to, else empties the current one.</summary>
    public static void Initialize(bool force)
    {
        if (Instance == null || force)
            Create();
        else
            Instance.Reset();
    }

    /// <summary>Takes the world's share of the reply to the game entry.</summary>
    public void setData(sc_enter_srv reply)
    {
        onAllCityForcesAck(Replay(T.ReqAllCityForces, reply.AllCityForces));
        onForceResourceInfoAck(Replay(T.ReqForceResourceInfo, reply.ForceResourceInfo));
    }

    private static void Create()
    {
        var model = Instance = new WorldData();
        model.ListenToPushes();
        HeldCities.OfForce = static force => Instance.GetCityIDByForceID(force);
        HeldCities.Guild = static city => Instance.Cities.TryGetValue(city, out var held) ? held.Guild : 0;
        WorldFacts.City = static city => Instance.GetCity(city, ignoreTime: true, isReq: true);
        WorldFacts.ForceResource = static uid => Instance.GetResourceByUid(uid);
        WorldFacts.RoadOfWorldWar = static uid => Instance.GetWorldWar(uid)?.Path;
        WorldFacts.BarbariansAt = static point =>
            Instance.GetBarbariansMonsterByPoint(point) is { LegionInfo: var legion } ? ((int)legion.AttackCityId, (int)legion.TriggerId) : null;
    }

    private static NetMessage Replay<TBody>(T type, TBody? body)
        where TBody : class, IMessage, new() => NetMessage.Create(type, body ?? new TBody());

    private void ListenToPushes()
    {
        Pushes.Take(T.ReqAllCityForces, onAllCityForcesAck);
        Pushes.Take(T.ReqCityInfo, onCityInfoAck);
        Pushes.Take(T.ReqHeroClass, onHeroClassAck);
        Pushes.Take(T.SCCityInfoAck, OnCityDurabilityAck);
        Pushes.Take(T.SCCityChangeForceNtf, onSCCityChangeForceNtf);

        Pushes.Take(T.ReqWorldWar, onWorldWarAck);
        Pushes.Take(T.WorldWarPrepare, onWorldWarPrepare);
        Pushes.Take(T.WorldWarEnd, onWorldWarEnd);
        Pushes.Take(T.WorldWarStatusAck, onWorldWarSceneAck);
        NetManager.Instance.on(T.ReqWorldWarInfo, onWorldWarInfoAck);
        NetManager.Instance.on((T)Const.ProtoCmd.WorldWarStartToOnline, onWorldWarStart);

        Pushes.Take(T.ReqForceResourceInfo, onForceResourceInfoAck);
        Pushes.Take(T.ReqForceResourceDetailInfo, onForceResourceDetailInfoAck);
        Pushes.Take(T.SCNotifyLegionInvasion, onBarbariansMonsterUpdate);
        Pushes.Take(T.CSGetAllLegionInvasion, onBarbariansMonsterInfoNtf);
        Pushes.Take(T.ReqOnlineUserTeams, onOnlineWorldTeamsAck);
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
        waitingTeams.Clear();
        movingTeams.Clear();
    }
}
