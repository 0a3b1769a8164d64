using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Gathering;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using NewAdvEventData = NetMsg.NewAdvEventData;
using NewAdvEventRow = Hufu.Tables.NewAdvEventData;
using RunTargetType = Shareproto.RunTargetType;

namespace Hufu.LocalServer.Quests;

/// <summary>
/// A player's adventures, from the offer until the awards are collected. The player gets adventures by asking certain people for them, or by talking
/// to visitors in the camp. Each new adventure uses up an attempt. Used attempts return over time.
/// </summary>
internal sealed class Adventures : RulerPart
{
    public const uint Open = 1;
    public const uint Underway = 2;
    public const uint Finished = 3;
    public const uint Missed = 4;
    public const int FullScore = 100;

    /// <summary>
    /// Id that represents both giver 1 and giver 2 when the player's requests are counted. A giver is a person whom the player can ask for
    /// adventures. The number of requests to a giver is limited. Givers 1 and 2 share one limit, so the requests to both are counted together.
    /// </summary>
    private const int SharedKeeper = 1;

    /// <summary>
    /// For each giver of adventures, the time at which the player's attempts are fully restored. Asking a giver for an adventure uses up one attempt.
    /// Used attempts return one by one. The key is the giver's id. Givers 1 and 2 share their attempts, so both use the key <see
    /// cref="SharedKeeper"/>.
    /// </summary>
    private readonly Dictionary<int, uint> rested = [];

    /// <summary>Number of extra requests for adventures that the player has earned by gaining levels and hasn't used yet.</summary>
    private uint earned;

    public List<NewAdvEventData> All { get; } = [];

    /// <summary>Total number of finished adventures whose awards the player has collected.</summary>
    public uint Count { get; private set; }

    public override uint Due => Earliest(All.Select(EndOf));

    public static bool Suits(NewAdvEventRow row, Player player) => row.LvLimit[0] <= player.Record.Level && player.Record.Level <= row.LvLimit[^1];

    /// <summary>Returns the class id of the hero who challenges the player to a duel; 0 if the adventure isn't a duel.</summary>
    public static int DuellistOf(NewAdvEventRow row) => row.SubType == NewAdvEventSubType.SINGLE_HANDED ? row.EnemyTeam : 0;

    public NewAdvEventRow Row(NewAdvEventData adventure) => Realm.Tables.Get<NewAdvEventTable>().findById(adventure.Eid)!;

    public NewAdvEventData Own(int giver, int id) =>
        All.Find(adventure => (adventure.Wid, adventure.Eid) == (giver, id)) ?? throw new Refusal(ErrorCode.AdvantureEventNotDone);

    /// <summary>Returns an adventure that the player has received but not begun. Refuses the request if there is no such adventure.</summary>
    public NewAdvEventData Waiting(int giver, int id) => Own(giver, id) is { State: Open } adventure ? adventure : throw new Refusal(ErrorCode.AdvantureEventNotDone);

    /// <summary>Returns the adventures that a giver can offer now: those that fit the player's level and that the player doesn't have yet.</summary>
    public List<NewAdvEventRow> Untold(NewAdvWareHouseData giver) => Realm.Tables.Get<NewAdvEventTable>().filter(row =>
        giver.Groups.Contains(row.GroupID) && Suits(row, Player) && !All.Exists(adventure => adventure.Eid == row.ID));

    /// <summary>
    /// Returns how many more times the player can ask this giver for an adventure now (<c>Left</c>), and when the current waiting period began
    /// (<c>Since</c>). After each waiting period, <c>Left</c> grows by 1, until the maximum is reached. If there is no waiting period now,
    /// <c>Since</c> is the current time.
    /// </summary>
    public (uint Left, uint Since) Inquiries(NewAdvWareHouseData giver)
    {
        var wait = Realm.Left(rested.GetValueOrDefault(Keeper(giver)));
        var missing = (uint)((wait + giver.RecoverTime - 1) / giver.RecoverTime);
        var more = Keeper(giver) == SharedKeeper ? earned : 0;
        return ((uint)Math.Max(0, giver.MaxNum - missing) + more, Realm.Now + wait - missing * (uint)giver.RecoverTime);
    }

    public void UseInquiry(NewAdvWareHouseData giver)
    {
        Refusal.Unless(Inquiries(giver).Left > 0, ErrorCode.NoTimes);
        if (Keeper(giver) == SharedKeeper && earned > 0)
            earned--;
        else
            rested[Keeper(giver)] = Math.Max(Realm.Now, rested.GetValueOrDefault(Keeper(giver))) + (uint)giver.RecoverTime;
    }

    /// <summary>
    /// Adds a new adventure to the player's list. If the adventure is a gift, the player can collect the gift immediately. If the player must first
    /// travel to an enemy, a person or a resource point, this target gets a place beside a road on the map.
    /// </summary>
    public NewAdvEventData Begin(int giver, NewAdvEventRow row)
    {
        var adventure = new NewAdvEventData { Eid = row.ID, Wid = giver, Gt = Realm.Now, State = Open, Ctid = Player.Record.CampCityId };
        switch (row)
        {
            case { Type: NewAdvEventType.AWARD, SubType: not NewAdvEventSubType.KNOWLEDGE_QA }:
                adventure.State = Finished;
                adventure.Score = FullScore;
                break;
            case { Type: NewAdvEventType.CONTINUOUS_BATTLE }:
                adventure.Battle = PlaceOnRoad(row);
                adventure.Ctid = Realm.Land.CityBefore(adventure.Battle.EnemyPath, adventure.Ctid);
                break;
            case { Type: NewAdvEventType.RESOURCE }:
                var point = Player.Get<ResourcePoints>().Reveal(GoodsOf(row), (uint)row.StillTime);
                adventure.Res = new AdvantureResource { ResourceId = point.Id };
                adventure.Ctid = point.City;
                adventure.Dt = (uint)row.StillTime;
                break;
            case { SubType: NewAdvEventSubType.DISPATCH_GOVER_CITIES } when Realm.Land.Row(adventure.Ctid)?.NeighbourCitys is { Length: > 0 } cities:
                adventure.Ctid = (uint)cities[Realm.Chance.Next(cities.Length)];
                break;
        }

        All.Add(adventure);
        return adventure;
    }

    /// <summary>
    /// Returns the class id of the hero that the player fights in an adventure's duel. Refuses the request if the adventure isn't a duel or isn't
    /// open any more.
    /// </summary>
    public uint Challenge(int giver, int id) => Row(Waiting(giver, id)) is { SubType: NewAdvEventSubType.SINGLE_HANDED } row
        ? (uint)row.EnemyTeam
        : throw new Refusal(ErrorCode.WrongType);

    /// <summary>
    /// Handles the result of a duel. After a defeat the player can try again until the adventure's time is up. A victory counts even if the time has
    /// run out during the duel.
    /// </summary>
    public void Decide(int giver, int id, bool isWin)
    {
        if (isWin && All.Find(adventure => (adventure.Wid, adventure.Eid) == (giver, id)) is { } won)
            EndAndTell(won, Finished, FullScore);
    }

    public void End(NewAdvEventData adventure, uint state, int score)
    {
        adventure.State = state;
        adventure.Score = score;
        Player.Get<Battles>().Close(BattleSource.Adventure, (ulong)adventure.Eid);
    }

    /// <summary>
    /// Ends an adventure and sends its new state to the client. If the reply to a request already contains the new state, call <see cref="End"/>
    /// instead.
    /// </summary>
    public void EndAndTell(NewAdvEventData adventure, uint state, int score)
    {
        End(adventure, state, score);
        Tell(adventure);
    }

    /// <summary>
    /// Removes an adventure and returns its awards, which depend on the score that the player has reached. A missed adventure has no awards.
    /// </summary>
    public IEnumerable<AwardItem> Collect(NewAdvEventData adventure)
    {
        All.Remove(adventure);
        if (adventure.State != Finished)
            return [];
        Count++;
        Player.Did(GoalType.ADVANTURE);
        var grades = Row(adventure).AwardID.Select(grade => Array.ConvertAll(grade.Split(';'), int.Parse)).ToList();
        return Treasury.Reckon(Player, (grades.FindLast(grade => grade[0] <= adventure.Score) ?? grades[0])[^1]).Items;
    }

    /// <summary>Returns the time at which an adventure ends by itself; 0 if it is over.</summary>
    public uint EndOf(NewAdvEventData adventure) => adventure switch
    {
        { State: Open } or { State: Underway, Res: not null } => adventure.Gt + (uint)Row(adventure).StillTime,
        { State: Underway } => adventure.Dt + (uint)Row(adventure).CompletionTime,
        _ => 0,
    };

    /// <summary>Removes adventures that an update of the tables has deleted.</summary>
    public override void Check()
    {
        foreach (var unknown in All.FindAll(adventure => Realm.Tables.Get<NewAdvEventTable>().findById(adventure.Eid) == null))
        {
            All.Remove(unknown);
            Realm.Log.Note($"The tables have no adventure {unknown.Eid} any more. Player {Key} has lost it.");
        }
    }

    /// <summary>Ends adventures whose time is up.</summary>
    public override void Advance()
    {
        foreach (var adventure in All.Where(adventure => EndOf(adventure) is > 0 and var end && Realm.Left(end) == 0))
            EndAndTell(adventure, adventure.State == Underway ? Finished : Missed, adventure.Score);

        // A missed resource point just disappears. All other adventures stay until the player confirms that they have ended.
        All.RemoveAll(adventure => adventure is { State: Missed, Res: not null });
    }

    [Hears]
    private static void Earn(Player player, LevelGained news)
    {
        var each = player.Realm.Tables.Get<ParameterActivityTable>().findByName(ActivityParameter.NEWADV_LVUP_ADDUSE)?.Value;
        if (player.IsComputer || !uint.TryParse(each, out var inquiries))
            return;
        player.Get<Adventures>().earned += inquiries * news.Levels;
        player.Push(MessageId.NewAdvInfoReq, AdventureAnswers.Show(player));
    }

    /// <summary>Removes the open duels against a hero who has joined the player.</summary>
    [Hears]
    private static void CallOff(Player player, HeroJoined news)
    {
        var own = player.Get<Adventures>();
        foreach (var duel in own.All.FindAll(adventure => adventure.State == Open && DuellistOf(own.Row(adventure)) == news.HeroClass))
        {
            own.All.Remove(duel);
            player.Push(MessageId.NewAdvEventDoneReq, new NewAdvEventack { Wareid = duel.Wid, Eventid = duel.Eid });
        }
    }

    [Hears]
    private static void Finish(Player player, BattleEnded news)
    {
        if (news is { IsWin: true, Battle.Source: BattleSource.Adventure }
            && player.Get<Adventures>().All.Find(adventure => adventure.Battle?.BattleId == news.Battle.Id) is { } won)
        {
            player.Get<Adventures>().EndAndTell(won, Finished, FullScore);
        }
    }

    [Hears]
    private static void BeginGathering(Player player, TeamArrived news)
    {
        if (FindAt(player, news.Kind, news.Target) is not { State: Open } find)
            return;
        find.State = Underway;
        find.Score = FullScore;
        player.Get<Adventures>().Tell(find);
    }

    [Hears]
    private static void EndGathering(Player player, TeamLeft news)
    {
        if (news.HadArrived && FindAt(player, news.Kind, news.Target) is { State: Underway } find)
            player.Get<Adventures>().EndAndTell(find, Finished, FullScore);
    }

    private static NewAdvEventData? FindAt(Player player, RunTargetType kind, ulong point) =>
        kind == RunTargetType.RunToResource ? player.Get<Adventures>().All.Find(adventure => adventure.Res?.ResourceId == point) : null;

    private static ResourceType GoodsOf(NewAdvEventRow row) => row.SubType switch
    {
        NewAdvEventSubType.RESOURCE_IRON => ResourceType.RESOURCE_IRON,
        NewAdvEventSubType.RESOURCE_STONE => ResourceType.RESOURCE_STONE,
        NewAdvEventSubType.RESOURCE_WOOD => ResourceType.RESOURCE_WOOD,
        _ => ResourceType.RESOURCE_PROVISIONS,
    };

    private static int Keeper(NewAdvWareHouseData giver) => giver.ID == 2 ? SharedKeeper : giver.ID;

    /// <summary>Places the enemy of an adventure beside a road.</summary>
    private AdvantureContinuousBattle PlaceOnRoad(NewAdvEventRow row)
    {
        var spot = Wayside.FreeSpot(Player);
        var meeting = new AdvantureContinuousBattle { EnemyPath = spot.Road, Percent = spot.Share, EnemyTeam = (uint)row.EnemyTeam };
        var hasArmy = row.EnemyTeam > 0 && row.SubType != NewAdvEventSubType.SINGLE_HANDED;
        if (!hasArmy)
            return meeting;
        var battle = Player.Get<Battles>().Open(BattleSource.Adventure, (ulong)row.ID, row.EnemyTeam);
        Match.Fit(Realm, battle, Match.PowerFor(Player, Match.LineUp(Player)));
        meeting.BattleId = battle.Id;
        return meeting;
    }

    private void Tell(NewAdvEventData adventure) => Player.Push(MessageId.NewAdvEventInfoReq, adventure);
}
