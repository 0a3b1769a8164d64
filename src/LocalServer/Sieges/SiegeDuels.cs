using Hufu.LocalServer.Account;
using Hufu.LocalServer.Duels;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Sieges;

/// <summary>
/// The duels between leaders of both armies at the beginning of a siege. The siege is paused until all duels are over. In one of the duels, a player
/// who has sent a team to the siege can control their own hero. If the player waits too long, this duel begins without them.
/// </summary>
internal sealed class SiegeDuels : RealmPart
{
    public const int Count = 3;

    /// <summary>The first duel begins after this number of seconds at the latest. It begins earlier if a player enters the siege.</summary>
    public const uint SecondsToFirst = 45;

    /// <summary>Seconds between two duels. The first duel begins at most this many seconds after a player has entered the siege.</summary>
    public const uint SecondsBetween = 6;

    /// <summary>If the player doesn't start their duel within this number of seconds, it begins without them.</summary>
    public const uint SecondsOfPatience = 40;

    /// <summary>
    /// Index of the first duel that a player can fight. This is the second duel of the siege. During the first duel, players may still be entering
    /// the siege.
    /// </summary>
    private const int FirstOfPlayers = 1;

    private readonly List<VSBattleBeginAck> duels = [];
    private readonly HashSet<Player> audience = [];
    private readonly VSInputType[] plan = new VSInputType[Bout.MostTurns];
    private ulong war;
    private int current;

    /// <summary>Time at which the current duel begins; 0 once it has begun.</summary>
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

    /// <summary>
    /// Whether at least one player is watching the current duel. A player whose own hero fights in the duel only counts as watching after ordering
    /// the hero to charge.
    /// </summary>
    private bool IsWatched => Siege.Watchers.Any(viewer => audience.Contains(viewer) && (viewer != Rider || hasCharged));

    /// <summary>The player who fights the current duel; null if the computer decides for both heroes.</summary>
    private Player? Rider => current == championsDuel ? champion : null;

    private int RidersSide => Course.Players[0].UserId == Rider?.Id ? 0 : 1;

    /// <summary>
    /// Returns the duels of the siege that the player has entered, but only if the player fights in the current duel. Otherwise returns null.
    /// </summary>
    /// <param name="id">Id of the duel that the client's request is about. If the current duel has another id, the method returns null.</param>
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

    /// <summary>Starts the player's duel when they order their hero to charge. Does nothing if the duel has already begun.</summary>
    public void Charge()
    {
        if (start != 0 || hasCharged || Course.Turns.Count > 0)
            return;
        nextClash = Realm.Clock.Moment + DuelPace.ToFirstClash;
        hasCharged = true;
    }

    /// <summary>Starts the first duel earlier, because a player is watching.</summary>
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

    /// <summary>
    /// Returns the leaders of a side's computer-led troops, sorted by ascending strength. If there are more than <see cref="Count"/>, the weakest are
    /// left out.
    /// </summary>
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

    /// <summary>
    /// Puts a player's hero into the next duel of the siege. If the next duel is the first one, the hero is put into the second duel instead, because
    /// players may still be entering the siege during the first duel. Chooses the strongest hero from all teams that players lead in the siege. Does
    /// nothing if there is no such team, or if a player's hero has already been chosen.
    /// </summary>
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
            var replacedHero = duels[place].Players[seat];
            var duelOfSameCharacter = duels.Skip(current).FirstOrDefault(duel => ClassOf(duel.Players[seat]) == ClassOf(hero));

            // The player's hero takes the place of another hero in this duel. A different duel may already contain a copy of the player's hero, led
            // by the computer. Put the replaced hero there instead of the copy, so that the same hero doesn't fight in two duels.
            if (duelOfSameCharacter != null)
                duelOfSameCharacter.Players[seat] = replacedHero;
            duels[place].Players[seat] = hero;
        }
    }

    /// <summary>
    /// Returns the class id of a hero in a duel. A hero's class id never changes, but the hero gets a new card id with each awakening. If the hero
    /// belongs to a player, <c>duellist.Id</c> is the card id. Otherwise, it is already the class id.
    /// </summary>
    private int ClassOf(VSBattlePlayer duellist) =>
        duellist.UserId == 0 ? (int)duellist.Id : Realm.Tables.Get<HeroHeroTable>().findById((int)duellist.Id)!.Class;

    private WorldWarVSBattleStatusAck Status() =>
        new() { IsEnd = IsOver, CurrentVs = (uint)current, VsTime = IsOver ? 0 : Realm.Left(start), Battles = { duels.Select(duel => duel.Clone()) } };

    private void Announce()
    {
        foreach (var watcher in Siege.Watchers)
            watcher.BattleLink!.Push(MessageId.WorldWarVSBattleStatusAck, Status());
    }

    /// <summary>Adds a player who watches the current duel, and sends them all previous turns.</summary>
    private void Seat(Player viewer)
    {
        audience.Add(viewer);
        viewer.Push(MessageId.ReqVSBattleBegin, Course.Clone());
    }

    /// <summary>
    /// Begins the current duel. If the computer controls both heroes, the first turn is played at once. If a player controls one of the heroes, the
    /// first turn waits until the player orders the hero to charge, but not longer than <see cref="SecondsOfPatience"/>.
    /// </summary>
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

    /// <summary>
    /// Plays the next turn of the duel. If at least two turns have been played and no player is watching, all remaining turns are played at once.
    /// </summary>
    private void Clash()
    {
        var bout = Bout;

        // True if the client may get the result of this clash too late to show the clash on time. This happens if a player controls one of the
        // heroes, but hasn't chosen an action for the clash. The server has then waited for the player's choice until the last moment. If this clash
        // is shown late, the next clash must be delayed too.
        var isLate = hasCharged && !IsPlanned;
        var turn = bout.Clash(Action(side: 0), Action(side: 1));
        foreach (var viewer in audience)
            viewer.Push(MessageId.VSBattleTurn, turn.Clone());

        var shownAt = isLate ? Math.Max(nextClash, Realm.Clock.Present) : nextClash;
        nextClash = shownAt + DuelPace.BetweenClashes;
        if (Course.Result != null)
            Finish();
        else if (Course.Turns.Count > 1 && !IsWatched)
            Clash();

        VSInputType Action(int side) => side == RidersSide && (hasCharged || IsPlanned) ? plan[Course.Turns.Count] : bout.Choose(side);
    }

    /// <summary>Ends the current duel. If the duel is a draw, the defender wins.</summary>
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
