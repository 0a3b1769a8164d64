using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using Shareproto;

namespace Hufu.LocalServer.Camp;

/// <summary>The rooms of the barracks. Each one trains a batch of soldiers and keeps them until the player collects them.</summary>
internal sealed class Barracks : RulerPart
{
    /// <summary>Soldiers are trained and paid for in multiples of this number.</summary>
    public const uint Batch = 100;

    /// <summary>Ids of the effects that add extra soldiers to each training.</summary>
    private static readonly int[] moreSoldiers = [9, 10];

    /// <summary>Total duration in seconds of the latest training in each room, by the room's id.</summary>
    private readonly Dictionary<uint, uint> durations = [];

    public List<BarrackSoldier> Rooms { get; } = [];

    public CampBarrackData Level => Realm.Tables.Get<CampBarrackTable>().findByLevel((int)Player.Get<CampYard>().Level(NetMsg.CampType.BarrackCamp))!;

    /// <summary>Opens the rooms that are available in barracks of level 1.</summary>
    public override void Begin() =>
        Rooms.AddRange(Realm.Tables.Get<CampBarrackListTable>().find().Select(row => new BarrackSoldier { Id = (uint)row.ID, LockState = LevelFor(row) <= 1 ? 1u : 0 }));

    /// <summary>
    /// Writes the state of the barracks into the message about the camp: all rooms, and the total duration of the trainings that are running. The
    /// client calculates the progress from this duration.
    /// </summary>
    public void Show(NetMsg.CampState state)
    {
        state.Barracks.Add(Rooms.Select(room => room.Clone()));
        state.BuildingWorkLeftTime = (uint)Rooms.Where(room => Realm.Left(room.OutputTime) > 0).Sum(room => durations.GetValueOrDefault(room.Id));
    }

    public void Open(uint id)
    {
        var room = Rooms.Find(room => room.Id == id && room.LockState != 1) ?? throw new Refusal(ErrorCode.CampCanNotFoundThisBuilding);
        Refusal.Unless(Realm.Tables.Get<CampBarrackListTable>().find(row => row.ID == id && LevelFor(row) <= Level.Level) != null, ErrorCode.NotMeetingRequirements);
        room.LockState = 1;
    }

    public void Train(uint room, uint soldiers)
    {
        var chosen = Find(room);
        var level = Level;
        Refusal.Unless(chosen.OutputData == 0, ErrorCode.CampBarrackSoldiersNotFinished);
        Refusal.Unless(soldiers > 0 && soldiers % Batch == 0 && soldiers <= level.SoldiersMax, ErrorCode.WrongNumber);
        var batches = (int)(soldiers / Batch);
        Player.PayAll(
            (CurrencyType.PROVISIONS, level.SoldiersProvisions * batches),
            (CurrencyType.WOOD, level.SoldiersWood * batches),
            (CurrencyType.STONE, level.SoldiersStone * batches),
            (CurrencyType.IRON, level.SoldiersIron * batches));
        var bonuses = Array.ConvertAll(moreSoldiers, effect => Bonuses.Of(Player, effect));
        var recruits = soldiers * (1 + bonuses.Sum(bonus => bonus.Percent)) + bonuses.Sum(bonus => bonus.Addition);
        Enlist(chosen, (uint)recruits, (uint)(level.SoldiersTime * batches));
    }

    public void Enlist(BarrackSoldier room, uint soldiers, uint seconds)
    {
        room.OutputData = soldiers;
        room.OutputTime = Realm.Now + seconds;
        durations[room.Id] = seconds;
    }

    /// <summary>Finishes the training in the given rooms at once. The player pays gold for each remaining minute.</summary>
    /// <param name="rooms">The rooms; empty for all rooms.</param>
    /// <returns>Number of soldiers whose training was finished.</returns>
    public uint Hasten(IReadOnlyCollection<uint> rooms)
    {
        var busy = Named(rooms).Where(room => room.OutputData > 0 && Realm.Left(room.OutputTime) > 0).ToArray();
        Refusal.Unless(busy.Length > 0, ErrorCode.StatusISNotDoing);
        var price = (uint)busy.Sum(room => GameCalendar.MinutesBegun(Realm.Left(room.OutputTime)));
        Player.Report(new HasteAhead(price));
        Player.Pay(CurrencyType.GOLD, price);
        foreach (var room in busy)
            room.OutputTime = Realm.Now;
        return (uint)busy.Sum(room => room.OutputData);
    }

    /// <summary>
    /// Moves the trained soldiers from the given rooms of the barracks into the player's reserve, and returns their number. An empty list means all
    /// rooms. Refuses the request if the reserve is full.
    /// </summary>
    public uint Call(IReadOnlyCollection<uint> rooms)
    {
        Refusal.Unless(Player.Record.Soldiers[0] < Level.SoliderMaxLimit, ErrorCode.NotMeetingRequirements);
        var called = 0u;
        foreach (var room in Named(rooms).Where(room => Realm.Left(room.OutputTime) == 0))
        {
            called += room.OutputData;
            room.OutputData = 0;
            room.OutputTime = 0;
        }
        Player.Record.Soldiers[0] += called;
        Player.Did(GoalType.CAMP_SOLDIERS, called);
        return called;
    }

    private static int LevelFor(CampBarrackListData room) => int.TryParse(room.Condition, out var level) ? level : 0;

    private IEnumerable<BarrackSoldier> Named(IReadOnlyCollection<uint> rooms) => rooms.Count == 0 ? Rooms : rooms.Distinct().Select(Find);

    private BarrackSoldier Find(uint id) => Rooms.FirstOrDefault(room => room.Id == id && room.LockState == 1) ?? throw new Refusal(ErrorCode.CampCanNotFoundThisBuilding);
}
