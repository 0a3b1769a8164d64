using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using Matchingproto;

namespace Hufu.Game.World;

/// <content>The declared wars.</content>
public sealed partial class WorldData
{
    /// <summary>In the order in which they were declared.</summary>
    private readonly OrderedDictionary<ulong, LocalWorldWarData> wars = [];

    /// <summary>A war will start soon.</summary>
    public Notice<WorldWarPrepare> OnWorldWarPrepared { get; } = new();

    public Notice<WorldWarStartToOnline> OnWorldWarStarted { get; } = new();

    /// <summary>Comes while the war is still listed.</summary>
    public Notice<WorldWarEnd> OnWorldWarEnded { get; } = new();

    /// <summary>Comes after every list of wars and when one has ended.</summary>
    public Notice OnWorldWarChanged { get; } = new();

    public IReadOnlyDictionary<ulong, LocalWorldWarData> WorldWars => wars;

    /// <summary>The tutorial's war, while it lasts.</summary>
    public LocalWorldWarData? Drill => GetWorldWar(LocalWorldWarData.SimulatedWar);

    public LocalWorldWarData? GetWorldWar(ulong id) => wars.GetValueOrDefault(id);

    /// <summary>It attacks another city or is attacked.</summary>
    public bool IsAtWar(int city) => wars.Values.Any(war => war.City1 == city || war.City2 == city);

    /// <summary>The war in which another city attacks this one.</summary>
    public LocalWorldWarData? WarOver(int city) => wars.Values.FirstOrDefault(war => war.IsBetweenCities && war.City2 == city);

    /// <summary>Lists a war that no server knows of: the tutorial's. It stays until it is removed.</summary>
    public void AddWorldWar(LocalWorldWarData war) => wars[war.UID] = war;

    /// <summary>The next list of wars tells of it.</summary>
    public void RemoveWorldWar(ulong id) => wars.Remove(id);

    /// <summary>Takes the figures of a war that is known.</summary>
    public void UpdateWorldWarInfo(WorldWarInfoAck ack) => GetWorldWar(ack.WorldWarId)?.TakeFigures(ack);

    private void onWorldWarEnd(NetMessage message)
    {
        if (Util.BodyOf<WorldWarEnd>(message) is not { } notice)
            return;
        OnWorldWarEnded.Raise(notice);
        if (WorldWarScene.WorldWarId == notice.WorldWarId)
            WorldWarScene.End = notice;
        wars.Remove(notice.WorldWarId);
        OnWorldWarChanged.Raise();
    }

    private void onWorldWarAck(NetMessage message)
    {
        if (Util.BodyOf<WorldWarAck>(message) is not { } reply)
            return;
        var listed = reply.Wars;
        foreach (var war in wars.Values.Where(static war => war is { IsDrill: false, IsBetweenCities: true }).ToList())
        {
            if (listed.FirstOrDefault(info => info.Id == war.UID) is not { } info)
                wars.Remove(war.UID);
            else if (war.HasNoFigures)
                war.TakeTimes(info);
        }

        foreach (var info in listed)
        {
            if (wars.TryAdd(info.Id, new LocalWorldWarData(info)))
                Announce(wars[info.Id]);
        }

        OnWorldWarChanged.Raise();
    }

    private static void Announce(LocalWorldWarData war)
    {
        if (WorldCityCityTable.Instance.findById(war.City2) is not { } city)
            return;
        Player.addLocalSystemMessage(
            ChatType.SystemChat, Util.Fill("LOC_WORLDDATA_DECLARE_TO_GUILD", ForceLook.Name(war.Force1), war.GuildName, Util._T(city.LocName)));
    }

    private void onWorldWarInfoAck(object? data)
    {
        var message = (NetMessage)data!;
        if (message.Error == ErrorCode.NoError)
            UpdateWorldWarInfo(message.GetData<WorldWarInfoAck>()!);
        else if (message.Error != ErrorCode.WorldWarSceneNotStart)
            Util.CheckError(message);
    }

    private void onWorldWarPrepare(NetMessage message)
    {
        if (Util.BodyOf<WorldWarPrepare>(message) is { } reply)
            OnWorldWarPrepared.Raise(reply);
    }

    /// <summary>A battle server has opened for a war; one that isn't known yet is asked for.</summary>
    private void onWorldWarStart(object? data)
    {
        var message = (NetMessage)data!;
        if (Util.BodyOf<WorldWarStartToOnline>(message) is not { } notice)
            return;
        if (GetWorldWar(notice.Worldwarid) is not { } war)
        {
            NetHelper.reqWorldWar();
            return;
        }

        war.BattleIp = notice.BattleIp;
        war.BattlePort = (int)notice.BattlePort;
        OnWorldWarStarted.Raise(notice);
    }
}
