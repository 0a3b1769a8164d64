using Hufu.LocalServer.Account;
using Hufu.LocalServer.Duels;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Sieges;

/// <summary>
/// The duels that open a siege, under its id. They hold its field, and end when it is let go. The leaders of its forces meet in
/// them; one is kept for a player who has a team there, and is fought for him if he doesn't come.
/// </summary>
internal sealed class SiegeDuels : RealmPart
{
    public const int Count = 3;

    /// <summary>So long the duels wait for a player to come in.</summary>
    public const uint SecondsToFirst = 45;

    /// <summary>From a player's first look at the field to the first duel, and from each to the next.</summary>
    public const uint SecondsBetween = 6;

    /// <summary>How long a player's opponent waits for his charge.</summary>
    public const uint SecondsOfPatience = 40;

    /// <summary>The first duel is never a player's: he may still be on his way in.</summary>
    private const int FirstOfPlayers = 1;

    private readonly List<VSBattleBeginAck> duels = [];
    private readonly HashSet<Player> audience = [];
    private readonly VSInputType[] plan = new VSInputType[Bout.MostTurns];
    private ulong war;
    private int current;

    /// <summary>When the current duel begins; 0 once it has.</summary>
    private uint start;

    private double nextClash;
    private Player? champion;
    private int championsDuel;
    private bool hasCharged;

    public override uint Due
    {
        get
        {
            if (start != 0)
                return start;
            return nextClash == 0 ? 0 : DuelPace.TurnOf(nextClash, IsPlanned);
        }
    }

    private Siege Siege => Realm.Get<Siege>(war);

    private bool IsOver => current == duels.Count || !Siege.IsHeld;

    private VSBattleBeginAck Course => duels[current];

    private Bout Bout => new(Course, Realm.Tables, Realm.Chance);

    private bool IsPlanned => plan[Course.Turns.Count] != VSInputType.NONE;

    /// <summary>A player who leaves the duel to his hero doesn't look on.</summary>
    private bool IsWatched => Siege.Watchers.Any(viewer => audience.Contains(viewer) && (viewer != Rider || hasCharged));

    /// <summary>The player who fights the current duel, if one does.</summary>
    private Player? Rider => current == championsDuel ? champion : null;

    private int RidersSide => Course.Players[0].UserId == Rider?.Id ? 0 : 1;

    /// <summary>The duels of the siege that a player is in, if he fights the current one and it has that id.</summary>
    public static SiegeDuels? FoughtBy(Player player, ulong id) =>
        player.BattleLink is { War: not 0 } link && player.Realm.Get<SiegeDuels>(link.War) is { IsOver: false } duels
            && duels.Rider == player && duels.Course.BattleId == id ? duels : null;

    public override void Advance()
    {
        if (IsOver)
        {
            start = 0;
            nextClash = 0;
        }
        else if (start != 0)
        {
            Open();
        }
        else
        {
            Clash();
        }
    }

    /// <summary>From now on the clashes keep pace with the rider's scene, unless they have begun without him: then his hero goes on by himself wherever he has no order.</summary>
    public void Charge()
    {
        if (start != 0 || hasCharged || Course.Turns.Count > 0)
            return;
        nextClash = Realm.Clock.Moment + DuelPace.ToFirstClash;
        hasCharged = true;
    }

    /// <summary>A player looks at the field: the first duel needs to wait no longer.</summary>
    public void Hasten()
    {
        if (start <= Realm.Now + SecondsBetween)
            return;
        start = Realm.Now + SecondsBetween;
        Announce();
    }

    public void Plan(ReqVSBattleOpt order)
    {
        Bout.Plan(plan, RidersSide, order);
        if (start == 0 && Realm.Left(Due) == 0)
            Clash();
    }

    [Hears]
    private static void LineUp(Realm realm, SiegeOpened news) => realm.Get<SiegeDuels>(news.Id).LineUp(realm.Get<Siege>(news.Id));

    [Hears]
    private static void Forget(Realm realm, SiegeEnded news)
    {
        var over = realm.Get<SiegeDuels>(news.War.Id);
        over.duels.Clear();
        over.audience.Clear();
        over.war = 0;
        over.current = 0;
        over.start = 0;
        over.nextClash = 0;
        over.champion = null;
        over.championsDuel = 0;
    }

    [Answers(MessageId.ReqAllWorldWarVSBattleStatus)]
    private static WorldWarVSBattleStatusAck Show(BattleConnection client, ReqAllWorldWarVSBattleStatus request) => Of(client, request.WorldWarId).Status();

    [Answers(MessageId.ReqWorldWarVSBattleWatch)]
    private static WorldWarVSBattleWatchAck Watch(BattleConnection client, ReqWorldWarVSBattleWatch request)
    {
        var duels = Of(client, request.WorldWarId);
        Refusal.Unless(!duels.IsOver, ErrorCode.BattleNotFound);
        duels.Seat(client.Player);
        return new WorldWarVSBattleWatchAck { WorldWarId = request.WorldWarId };
    }

    private static SiegeDuels Of(BattleConnection client, ulong war) => client.Realm.Get<SiegeDuels>(client.Siege(war).War!.Id);

    private void LineUp(Siege siege)
    {
        var attackers = Leaders(siege, Side.Attacker);
        var defenders = Leaders(siege, Side.Defender);
        duels.AddRange(attackers.Zip(defenders, (first, second) =>
            new VSBattleBeginAck { BattleId = Realm.NextId(), Type = (uint)VSType.WORLD_WAR, Players = { first, second } }));
        war = siege.War!.Id;
        start = Realm.Now + SecondsToFirst;
        siege.IsHeld = true;
        CallChampion();
    }

    /// <summary>The best fighters among those who lead the forces of computers, the very best last.</summary>
    private VSBattlePlayer[] Leaders(Siege siege, Side side) =>
    [
        .. siege.Field!.Agents.Where(agent => agent.Side == side && agent.Duty != Duty.Led).DistinctBy(agent => agent.Hero).Select(agent =>
        {
            var lord = siege.Field.Fighters[agent.Lord];
            var card = Realm.Tables.Get<HeroHeroTable>().findById((int)agent.Hero)!;
            var leader = lord.UserId == 0 ? Duellists.OfClass(Realm, (uint)card.Class) : Duellists.OfCard(card);
            leader.UserId = lord.UserId;
            leader.UserName = lord.UserId == 0 ? "" : lord.Name;
            leader.Force = side == Side.Attacker ? siege.War!.Force1 : siege.War!.Force2;
            return leader;
        }).OrderBy(leader => leader.Strength).TakeLast(Count),
    ];

    /// <summary>The first player with a team on the field sends its strongest hero into the next duel.</summary>
    private void CallChampion()
    {
        var place = Math.Max(current, FirstOfPlayers);
        if (champion != null || place >= duels.Count)
            return;
        var field = Siege.Field!;
        var called = from ruler in Realm.Get<Wars>().Senders(war)
                     from agent in field.Agents
                     where !ruler.IsComputer && agent.Duty == Duty.Led && field.Fighters[agent.Lord].UserId == ruler.Id
                     from hero in new Teams.Troop(ruler, agent.Team).Places.OfType<HeroInfo>()
                     select (Ruler: ruler, agent.Side, Hero: Duellists.OfRuler(ruler, hero));
        foreach (var (ruler, side, hero) in called.OrderByDescending(one => one.Hero.Strength).Take(1))
        {
            champion = ruler;
            championsDuel = place;
            var seat = side == Side.Attacker ? 0 : 1;

            // A hero of his may ride for another ruler too: whom the champion replaces then takes the place of his double.
            if (duels.Skip(current).FirstOrDefault(duel => ClassOf(duel.Players[seat]) == ClassOf(hero)) is { } other)
                other.Players[seat] = duels[place].Players[seat];
            duels[place].Players[seat] = hero;
        }
    }

    /// <summary>The generals of a country are told of by their class, the heroes of rulers by their card.</summary>
    private int ClassOf(VSBattlePlayer duellist) =>
        duellist.UserId == 0 ? (int)duellist.Id : Realm.Tables.Get<HeroHeroTable>().findById((int)duellist.Id)!.Class;

    private WorldWarVSBattleStatusAck Status() =>
        new() { IsEnd = IsOver, CurrentVs = (uint)current, VsTime = IsOver ? 0 : Realm.Left(start), Battles = { duels.Select(duel => duel.Clone()) } };

    private void Announce()
    {
        foreach (var watcher in Siege.Watchers)
            watcher.BattleLink!.Push(MessageId.WorldWarVSBattleStatusAck, Status());
    }

    /// <summary>He is told what has happened so far, and from now on every clash.</summary>
    private void Seat(Player viewer)
    {
        audience.Add(viewer);
        viewer.Push(MessageId.ReqVSBattleBegin, Course.Clone());
    }

    /// <summary>Between computers the first clash is decided at once: a watcher's scene can't begin without it.</summary>
    private void Open()
    {
        start = 0;
        nextClash = Realm.Now + SecondsOfPatience;
        if (Rider == null)
        {
            nextClash = Realm.Now;
            Clash();
        }
        else if (Siege.Watchers.Contains(Rider))
        {
            Seat(Rider);
        }

        Announce();
    }

    /// <summary>Whoever wants to watch comes before the second clash. Without him the rest is over at once.</summary>
    private void Clash()
    {
        var bout = Bout;
        var isLate = hasCharged && !IsPlanned;
        var turn = bout.Clash(Action(side: 0), Action(side: 1));
        foreach (var viewer in audience)
            viewer.Push(MessageId.VSBattleTurn, turn.Clone());

        // A scene that had to wait for its turn goes on only now.
        nextClash = (isLate ? Math.Max(nextClash, Realm.Clock.Present) : nextClash) + DuelPace.BetweenClashes;
        if (Course.Result != null)
            Finish();
        else if (Course.Turns.Count > 1 && !IsWatched)
            Clash();

        VSInputType Action(int side) => side == RidersSide && (hasCharged || IsPlanned) ? plan[Course.Turns.Count] : bout.Choose(side);
    }

    /// <summary>As with the city itself, an attacker who has not won has lost.</summary>
    private void Finish()
    {
        if (Course.Result.Player1Victory == Bout.Drawn)
            Course.Result.Player1Victory = Bout.SecondWins;
        foreach (var viewer in audience)
            viewer.Push(MessageId.VSBattleEnd, Course.Result.Clone());
        audience.Clear();
        Array.Clear(plan);
        current++;
        nextClash = 0;
        hasCharged = false;
        if (current < duels.Count)
        {
            start = Realm.Now + SecondsBetween;
            CallChampion();
        }
        else
        {
            Siege.Running(Realm, war).IsHeld = false;
        }

        Announce();
    }
}
