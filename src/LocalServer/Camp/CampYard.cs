using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using Shareproto;
using AwardItem = NetMsg.AwardItem;

namespace Hufu.LocalServer.Camp;

/// <summary>A ruler's home camp: its houses grow, and five of them fill their stores as time passes.</summary>
internal sealed class CampYard : RulerPart
{
    private const int BuildersAtOnce = 2;

    /// <summary>What lies in the stores of the houses that have one.</summary>
    private static readonly Dictionary<CampType, AwardItemType> goods = new()
    {
        [CampType.MarketCamp] = AwardItemType.COIN,
        [CampType.FarmlandCamp] = AwardItemType.PROVISIONS,
        [CampType.WoodCamp] = AwardItemType.WOOD,
        [CampType.StoneCamp] = AwardItemType.STONE,
        [CampType.IronCamp] = AwardItemType.IRON,
    };

    private readonly Dictionary<CampType, CampBuilding> buildings = [];

    /// <summary>The houses that have a store.</summary>
    public static IEnumerable<CampType> Stores => goods.Keys;

    public override uint Due => Earliest(buildings.Values.Select(building => building.Ready));

    public override void Begin()
    {
        for (var type = CampType.BaseCamp; type <= CampType.SwapCamp; type++)
            buildings.Add(type, new CampBuilding(type) { Counted = Realm.Now });
    }

    public uint Level(CampType type) => buildings[type].Level;

    public void SetLevel(CampType type, uint level) => buildings[type].Level = level;

    public CampBuilding Building(CampType type) => buildings.GetValueOrDefault(type) ?? throw new Refusal(ErrorCode.CampCanNotFoundThisBuilding);

    public CampState Show(CampType type)
    {
        var building = Building(type);
        var state = new CampState
        {
            Type = type,
            Level = building.Level,
            LeftTime = Realm.Left(building.Ready),
            OutputData = Stored(building),
            FullOutputFreeTime = Realm.Left(building.FreeFilling),
        };
        if (type == CampType.BarrackCamp)
            state.Barracks.Add(Player.Get<Barracks>().Rooms);
        return state;
    }

    public void StartRaising(CampType type)
    {
        var building = Building(type);
        var price = Level(building);
        Refusal.Unless(building.Ready == 0 && buildings.Values.Count(other => other.Ready != 0) < BuildersAtOnce, ErrorCode.CampBuildingUpgradePosIsNotEnough);
        Refusal.Unless(CampLevels.Find(Realm.Tables, type, building.Level + 1) != null, ErrorCode.CampBuildingHaveNotThisLvl);
        Refusal.Unless(MayRise(building), ErrorCode.NotMeetingRequirements);
        Player.PayAll(
            (CurrencyType.COIN, price.LevelUpCost),
            (CurrencyType.PROVISIONS, price.LevelUpProvisions),
            (CurrencyType.WOOD, price.LevelUpWood),
            (CurrencyType.STONE, price.LevelUpStone),
            (CurrencyType.IRON, price.LevelUpIron));
        building.Ready = Realm.Now + (uint)price.LevelUpTime;
    }

    /// <summary>Ends the building work at once, for gold by the minute.</summary>
    public void FinishRaising(CampType type)
    {
        var building = Building(type);
        Refusal.Unless(building.Ready != 0, ErrorCode.StatusISNotDoing);
        var row = CampCampCustom.findById(Realm.Tables.Get<CampCampTable>(), (int)type);
        var minutes = (Realm.Left(building.Ready) + 59) / 60;
        Player.Pay(CurrencyType.GOLD, minutes * (uint)(row?.ClearCDCostPerMinute ?? 1));
        building.Ready = Realm.Now;
        Advance();
    }

    /// <summary>Empties the store; what was in it goes to the ruler.</summary>
    public uint Collect(CampType type)
    {
        Refusal.Unless(goods.TryGetValue(type, out var good), ErrorCode.WrongType);
        var building = Building(type);
        var output = Stored(building);
        // What is only half grown stays, however often somebody looks.
        if (output == 0)
            return 0;
        (building.Stored, building.Counted) = (0, Realm.Now);
        Player.GiveQuietly(new AwardItem { Type = (uint)good, Num = output });
        return output;
    }

    /// <summary>Fills the store, once in a while for nothing and otherwise for an order.</summary>
    public void Fill(CampType type)
    {
        var building = Building(type);
        var store = Level(building) is ICampStoreData level ? Capacity(level) : 0;
        Refusal.Unless(store > 0, ErrorCode.WrongType);
        Refusal.Unless(Stored(building) < store, ErrorCode.CampFullOutput);
        if (Realm.Left(building.FreeFilling) > 0)
            Bag.TakeOne(Player, ItemType.ITEM_CAMP_FULL_OUTPUT);
        else
            building.FreeFilling = Realm.Now + (uint)(CampCampCustom.findById(Realm.Tables.Get<CampCampTable>(), (int)type)?.FullOutputFreeTime ?? 0);
        (building.Stored, building.Counted) = (store, Realm.Now);
    }

    /// <summary>Opens the houses that are finished.</summary>
    public override void Advance()
    {
        foreach (var building in buildings.Values)
        {
            if (building.Ready == 0 || Realm.Left(building.Ready) > 0)
                continue;
            Player.Gain((uint)Level(building).PlayerExp);
            (building.Stored, building.Counted) = (Stored(building), Realm.Now);
            (building.Ready, building.Level) = (0, building.Level + 1);
            Player.Push(MessageId.ReqCampState, new CampStateAck { States = { Show(building.Type) } });
        }
    }

    /// <summary>The stores begin to fill with the first day.</summary>
    [Hears]
    private static void Pitch(Player player, MovedIn news) => player.Get<CampYard>();

    /// <summary>The base follows the ruler, all other houses follow the base.</summary>
    private bool MayRise(CampBuilding building) => building.Type == CampType.BaseCamp
        ? Player.Record.Level >= CampBaseCustom.findByLevel(Realm.Tables.Get<CampBaseTable>(), (int)building.Level)!.RequireLevel
        : building.Level < Level(CampType.BaseCamp);

    private ICampLevelData Level(CampBuilding building) => CampLevels.Find(Realm.Tables, building.Type, building.Level)!;

    private static uint Capacity(ICampStoreData level) => (uint)(level.OutputPerHour * level.OutputHourLimit);

    private uint Stored(CampBuilding building)
    {
        if (Level(building) is not ICampStoreData level)
            return 0;
        var grown = Realm.Since(building.Counted) * (ulong)level.OutputPerHour / 3600;
        return (uint)Math.Min(Capacity(level), building.Stored + grown);
    }
}
