using Google.Protobuf;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Borders;
using Hufu.LocalServer.Guild;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;
using Matchingproto;
using NetMsg;
using Shareproto;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;
using WorldWarInfo = Shareproto.WorldWarInfo;

namespace Hufu.LocalServer.Sieges;

/// <summary>All wars between cities that are declared or running, and the players who have sent teams to them.</summary>
internal sealed class Wars : RealmPart
{
    /// <summary>Usual time between the declaration and the beginning of a war.</summary>
    public const uint SecondsToPrepare = 6 * GameCalendar.Minute;

    /// <summary>Value of the column WarType for wars between cities.</summary>
    public const int BetweenCities = 1;

    private const MessageId WarBegins = (MessageId)32004;

    private readonly Dictionary<ulong, HashSet<Player>> senders = [];

    public IEnumerable<WorldWarInfo> All => senders.Keys.Select(id => Realm.Get<Siege>(id).War!);

    public IReadOnlyCollection<Player> Senders(ulong war) => senders.GetValueOrDefault(war) ?? [];

    public bool IsAtWar(uint country) => All.Any(war => war.Force1 == country || war.Force2 == country);

    /// <summary>Whether a war prevents a hero from receiving visitors: the hero's city is attacked, or the hero leads a troop in a siege.</summary>
    public bool Occupy(HeroHeroClassData host) => All.Any(war => war.City2 == host.City || Realm.Get<Siege>(war.Id).IsLedBy(host.ID));

    /// <summary>Returns the reason why one city can't attack another now, or <see cref="ErrorCode.NoError"/> if it can.</summary>
    public ErrorCode Obstacle(uint from, uint to, uint type)
    {
        var land = Realm.Land;
        if (land.City(from) is not { } home || land.City(to) is not { } target)
            return ErrorCode.NoThisCity;
        if (SiegeRules.Of(Realm.Tables).War(type)?.WarType != BetweenCities)
            return ErrorCode.WarTypeWrong;
        if (home.Force == target.Force || !land.Row(from)!.NeighbourCitys.Contains((int)to) || !Border.MayBeAttacked(Realm, to, home.Force))
            return ErrorCode.InvalidDispatchTeamTarget;
        if (All.FirstOrDefault(war => war.City2 == to || war.City1 == to || war.City2 == from) is { } other)
            return Realm.Left(other.StartLeftTime) > 0 ? ErrorCode.ThisCityIsReadyWar : ErrorCode.ThisCityIsInTheWar;
        return target.Level > Realm.Get<WorldTrend>(home.Force).Limit(TrendRight.CityLevel) ? ErrorCode.WorldWarCannotStartBecauseStage : ErrorCode.NoError;
    }

    public WorldWarInfo Declare(uint from, uint to, string guild, uint type = 1, uint seconds = SecondsToPrepare, ulong guildId = 0)
    {
        if (Obstacle(from, to, type) is not ErrorCode.NoError and var obstacle)
            throw new Refusal(obstacle);
        var land = Realm.Land;
        var rules = SiegeRules.Of(Realm.Tables);
        var home = land.City(from)!;
        var target = land.City(to)!;
        var road = land.FindWay(from, to).EndPath;
        var start = Realm.Now + Math.Clamp(seconds, 1, SecondsToPrepare);
        var length = (uint)rules.War(type)!.Time;
        var own = rules.Stores(home.Level);
        var other = rules.Stores(target.Level);
        var war = new WorldWarInfo
        {
            Id = Realm.NextId(),
            Type = type,
            Guildid = guildId,
            Guildname = ByteString.CopyFromUtf8(guild),
            DefenseGuildid = target.Guild,
            DefenseGuildname = ByteString.CopyFromUtf8(target.GuildName),
            Force1 = home.Force,
            Force2 = target.Force,
            City1 = from,
            City2 = to,
            City2Level = target.Level,
            City1Provisions = (uint)own.NeedProvisionsMax,
            City1Reserver = (uint)own.NeedSoldiersMax,
            City2Provisions = Math.Max((uint)other.BaseProvisions, target.Provisions),
            City2Reserver = Math.Max((uint)other.BaseSoldiers, target.Reserver),
            Path = road,
            Percent = land.Road(road)!.StartPoint == land.WayPoint(to) ? 0 : 1,
            Time = Realm.Now,
            Length = length,
            StartLeftTime = start,
            EndLeftTime = start + length,
        };
        senders.Add(war.Id, []);
        Realm.Get<WarVotes>().Set(home.Force, to, 0);
        Realm.Get<Siege>(war.Id).Prepare(war);
        Announce();
        var notice = new WorldWarPrepare { WorldWarId = war.Id, Force1 = war.Force1, Force2 = war.Force2 };
        TellSides(Realm, war, MessageId.WorldWarPrepare, notice, PushTurn.AfterRecords);
        if (Realm.Get<GuildRoll>().Find(guildId) is { } attacker)
            attacker.Note(GuildHistoryType.EnumGuildHistoryTypeRaiseWorldWar, GuildPost.Leader, attacker.Leader, to);
        return war;
    }

    /// <summary>Returns a side's towers in the order of the client's pages: left, right, middle.</summary>
    public static IEnumerable<Works> Towers(Field field, Side side) =>
        field.WorksOf(side, Kind.TOWER).OrderBy(tower => tower.Block).ToArray() is [var left, .. var middle, var right] ? [left, right, .. middle] : field.WorksOf(side, Kind.TOWER);

    /// <summary>Returns the current state of a siege, for players who haven't entered it.</summary>
    public static WorldWarInfoAck Figures(WorldWarInfo war, Field field) => new()
    {
        WorldWarId = war.Id,
        Force1 = war.Force1,
        Force2 = war.Force2,
        Endlefttime = field.Realm.Left(war.EndLeftTime),
        Force1UserNumber = (uint)field.Fighters.Count(fighter => fighter.Side == Side.Attacker),
        Force2UserNumber = (uint)field.Fighters.Count(fighter => fighter.Side == Side.Defender),
        Force1AgentNumber = (uint)field.Agents.Count(agent => agent.Side == Side.Attacker),
        Force2AgentNumber = (uint)field.Agents.Count(agent => agent.Side == Side.Defender),
        Force1BaseHealth = (uint)field.WorksOf(Side.Attacker, Kind.BASE).Sum(works => works.Health),
        Force2BaseHealth = (uint)field.WorksOf(Side.Defender, Kind.BASE).Sum(works => works.Health),
        Force1TowerHealth = { Towers(field, Side.Attacker).Select(tower => (uint)tower.Health) },
        Force2TowerHealth = { Towers(field, Side.Defender).Select(tower => (uint)tower.Health) },
        Force1Provisions = (uint)field.Army(Side.Attacker).Provisions,
        Force2Provisions = (uint)field.Army(Side.Defender).Provisions,
        Force1Soldiers = (uint)field.Army(Side.Attacker).Soldiers,
        Force2Soldiers = (uint)field.Army(Side.Defender).Soldiers,
    };

    /// <summary>
    /// Removes a war from the list and sends its teams home. Returns false if the war isn't in the list. Mini wars (sieges for a single player) are
    /// never in the list.
    /// </summary>
    public bool Close(ulong war)
    {
        if (!senders.Remove(war, out var rulers))
            return false;
        foreach (var ruler in rulers)
            ruler.Get<Marches>().SendHome(RunTargetType.RunToWorldWar, war);
        return true;
    }

    /// <summary>Sends a notice to the players of both countries at war, and to everybody who watches the siege.</summary>
    /// <param name="turn">When the notice is sent. By default, it is sent before the new list of wars. This is important at the end of a war: clients
    /// only announce the end if the war is still in their list.</param>
    public static void TellSides(Realm realm, WorldWarInfo war, MessageId type, IMessage notice, PushTurn turn = PushTurn.BeforeRecords)
    {
        foreach (var ruler in realm.Rulers.Present.Where(ruler => ruler.Record.Force == war.Force1 || ruler.Record.Force == war.Force2 || ruler.BattleLink?.War == war.Id))
            ruler.Push(type, notice, turn);
    }

    /// <summary>Sends the current list of wars to all players.</summary>
    public void Announce() => Realm.PushToAll(MessageId.ReqWorldWar, Show(All));

    /// <summary>Returns all wars, followed by the player's mini war (a siege for a single player) if there is one.</summary>
    [Answers(MessageId.ReqWorldWar)]
    public static WorldWarAck List(Player player)
    {
        var wars = player.Realm.Get<Wars>();
        return wars.Show(player.Peek<MiniWar>().War is { } own ? wars.All.Append(own) : wars.All);
    }

    [Answers(MessageId.ReqWorldWarInfo)]
    private static WorldWarInfoAck Show(Player player, ReqWorldWarInfo request)
    {
        var siege = Siege.Running(player.Realm, request.WorldWarId);
        return Figures(siege.War!, siege.Field!);
    }

    /// <summary>Developer command that adds provisions and soldiers to a city's stores, to try out wars.</summary>
    [Answers(MessageId.ReqAddCityResource)]
    private static void Stock(Player player, ReqAddCityResource request)
    {
        Refusal.Unless(player.Realm.Interference.TakesDeveloperCommands, ErrorCode.InvalidOperation);
        var city = player.Realm.Land.City(request.Id) ?? throw new Refusal(ErrorCode.NoThisCity);
        city.Provisions = (uint)int.CreateSaturating((long)city.Provisions + request.Provisions);
        city.Reserver = (uint)int.CreateSaturating((long)city.Reserver + request.Soldiers);
    }

    [Hears]
    private static void Note(Player player, TeamOrder order)
    {
        if (order.Kind == RunTargetType.RunToWorldWar)
            player.Realm.Get<Wars>().senders.GetValueOrDefault(order.Target)?.Add(player);
    }

    [Hears]
    private static void Proclaim(Realm realm, SiegeOpened news)
    {
        if (realm.Get<Wars>().All.FirstOrDefault(war => war.Id == news.Id) is not { } war)
            return;
        var notice = new WorldWarStartToOnline { Worldwarid = war.Id, Force1 = war.Force1, Force2 = war.Force2, BattleIp = Realm.BattleHost, BattlePort = realm.BattlePort };
        TellSides(realm, war, WarBegins, notice);
    }

    private WorldWarAck Show(IEnumerable<WorldWarInfo> wars) => new()
    {
        Wars =
        {
            wars.Select(war => new WorldWarInfo(war)
            {
                StartLeftTime = Realm.Left(war.StartLeftTime),
                EndLeftTime = Realm.Left(war.EndLeftTime),
                BattleIp = Realm.BattleHost,
                BattlePort = Realm.BattlePort,
                // Always send 0 for these four values. If one of them weren't 0, the client would ignore later changes to the war's start and end
                // times.
                City1Provisions = 0,
                City1Reserver = 0,
                City2Provisions = 0,
                City2Reserver = 0,
            }),
        },
    };
}
