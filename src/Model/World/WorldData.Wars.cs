using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using Matchingproto;

namespace Hufu.Game.World;

public sealed partial class WorldData
{
    /// <summary>The wars by id, in the order in which they were declared.</summary>
    private readonly OrderedDictionary<ulong, LocalWorldWarData> wars = [];

    /// <summary>Raised when a war is about to start.</summary>
    public Notice<WorldWarPrepare> OnWorldWarPrepared { get; } = new();

    public Notice<WorldWarStartToOnline> OnWorldWarStarted { get; } = new();

    /// <summary>Raised when a war has ended. The war is still in <see cref="WorldWars"/> then.</summary>
    public Notice<WorldWarEnd> OnWorldWarEnded { get; } = new();

    /// <summary>Raised after every message with the list of wars, and when a war has ended.</summary>
    public Notice OnWorldWarChanged { get; } = new();

    public IReadOnlyDictionary<ulong, LocalWorldWarData> WorldWars => wars;

    /// <summary>The war in the tutorial. Null if it isn't taking place now.</summary>
    public LocalWorldWarData? Drill => GetWorldWar(LocalWorldWarData.SimulatedWar);

    /// <summary>Name of the preference that stores the ids of the wars in the last list.</summary>
    private static string KnownWarsKey => $"KnownWars{Player.PlayerId}{Player.GetSeasonID()}";

    public LocalWorldWarData? GetWorldWar(ulong id) => wars.GetValueOrDefault(id);

    /// <summary>Returns whether a city takes part in a war, either as the attacked city or as the city from which the attackers come.</summary>
    public bool IsAtWar(int city) => wars.Values.Any(war => war.City1 == city || war.City2 == city);

    /// <summary>Returns the war in which a city is attacked, or null if there is none.</summary>
    public LocalWorldWarData? WarOver(int city) => wars.Values.FirstOrDefault(war => war.IsBetweenCities && war.City2 == city);

    /// <summary>Adds a war that isn't in the server's list, such as the one in the tutorial.</summary>
    public void AddWorldWar(LocalWorldWarData war) => wars[war.UID] = war;

    /// <summary>Removes a war without raising <see cref="OnWorldWarChanged"/>.</summary>
    public void RemoveWorldWar(ulong id) => wars.Remove(id);

    /// <summary>Updates the provisions, soldiers and buildings of a war. Does nothing if the war isn't known.</summary>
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

        var known = Preferences.GetText(KnownWarsKey).Split(',');
        foreach (var info in listed)
        {
            if (wars.TryAdd(info.Id, new LocalWorldWarData(info)))
                Announce(wars[info.Id], isNews: !known.Contains($"{info.Id}"));
        }

        Preferences.Set(KnownWarsKey, string.Join(',', listed.Select(static info => info.Id)));
        OnWorldWarChanged.Raise();
    }

    /// <summary>Adds a message about the declaration of a war to the chat.</summary>
    /// <param name="isNews">
    /// Whether the banner of the main screen shows the message too. The first list after each start contains wars that the banner has already
    /// announced.
    /// </param>
    private static void Announce(LocalWorldWarData war, bool isNews)
    {
        if (WorldCityCityTable.Instance.findById(war.City2) is not { } city)
            return;
        var text = Util.Fill("LOC_WORLDDATA_DECLARE_TO_GUILD", ForceLook.Name(war.Force1), war.GuildName, Util._T(city.LocName));
        Player.addLocalSystemMessage(ChatType.SystemChat, text);
        if (!isNews)
            Player.GetTopTipMsg().RemoveAll(line => line.Message == text);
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

    /// <summary>
    /// Handles the message that a war has started. Stores the address of the war's battle server, which is part of the message. If the client doesn't
    /// know the war yet, requests the list of wars instead.
    /// </summary>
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
