using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using Shareproto;

namespace Hufu.LocalServer.Camp;

/// <summary>The rooms of the barracks. In each one a batch of soldiers is trained and then waits to be called.</summary>
internal sealed class Barracks : RulerPart
{
    private const uint RoomCount = 4;
    private const uint OpenRooms = 2;
    private const uint Batch = 100;

    public List<BarrackSoldier> Rooms { get; } =
        [.. Enumerable.Range(1, (int)RoomCount).Select(id => new BarrackSoldier { Id = (uint)id, LockState = id <= OpenRooms ? 1u : 0 })];

    public void Train(uint room, uint soldiers)
    {
        var chosen = Find(room);
        var level = CampBarrackCustom.findByLevel(Realm.Tables.Get<CampBarrackTable>(), (int)Player.Get<CampYard>().Level(NetMsg.CampType.BarrackCamp))!;
        Refusal.Unless(chosen.OutputData == 0, ErrorCode.CampBarrackSoldiersNotFinished);
        Refusal.Unless(soldiers > 0 && soldiers % Batch == 0 && soldiers <= level.SoldiersMax, ErrorCode.WrongNumber);
        var batches = (int)(soldiers / Batch);
        Player.PayAll(
            (CurrencyType.PROVISIONS, level.SoldiersProvisions * batches),
            (CurrencyType.WOOD, level.SoldiersWood * batches),
            (CurrencyType.STONE, level.SoldiersStone * batches),
            (CurrencyType.IRON, level.SoldiersIron * batches));
        chosen.OutputData = soldiers;
        chosen.OutputTime = Realm.Now + (uint)(level.SoldiersTime * batches);
    }

    /// <summary>Ends the training in the rooms at once, for gold by the minute; without rooms, in all.</summary>
    public uint Hasten(IReadOnlyCollection<uint> rooms)
    {
        var busy = (rooms.Count == 0 ? Rooms : rooms.Distinct().Select(Find)).Where(room => room.OutputData > 0 && Realm.Left(room.OutputTime) > 0).ToArray();
        Refusal.Unless(busy.Length > 0, ErrorCode.StatusISNotDoing);
        Player.Pay(CurrencyType.GOLD, (uint)busy.Sum(room => (Realm.Left(room.OutputTime) + 59) / 60));
        foreach (var room in busy)
            room.OutputTime = Realm.Now;
        return (uint)busy.Sum(room => room.OutputData);
    }

    /// <summary>Calls the trained soldiers to the ruler's banner.</summary>
    public uint Call(IEnumerable<uint> rooms)
    {
        var called = 0u;
        foreach (var room in rooms.Distinct().Select(Find).Where(room => Realm.Left(room.OutputTime) == 0))
        {
            called += room.OutputData;
            (room.OutputData, room.OutputTime) = (0, 0);
        }
        Player.Record.Soldiers[0] += called;
        Player.Did(GoalType.CAMP_SOLDIERS, called);
        return called;
    }

    private BarrackSoldier Find(uint id) => Rooms.FirstOrDefault(room => room.Id == id && room.LockState == 1) ?? throw new Refusal(ErrorCode.CampCanNotFoundThisBuilding);
}
