using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using Shareproto;
using AwardItem = NetMsg.AwardItem;

namespace Hufu.LocalServer.Camp;

/// <summary>The buildings of a player's home camp. Five of them produce resources over time.</summary>
internal sealed class CampYard : RulerPart
{
    private readonly Dictionary<CampType, CampBuilding> buildings = [];

    /// <summary>The buildings that produce resources and store them until the player collects them.</summary>
    public static IEnumerable<CampType> Stores => Yield.All.Keys;

    public override uint Due => Earliest(buildings.Values.SelectMany(building => building.Moments));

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
            SpeedUp = { building.Boosts.Select(boost => new CampSpeedUp { Speed = boost.Speed, LeftTime = Realm.Left(boost.End) }) },
        };
        if (type == CampType.BarrackCamp)
            Player.Get<Barracks>().Show(state);
        return state;
    }

    public void StartRaising(CampType type)
    {
        var building = Building(type);
        var price = Level(building);
        var hasCrew = buildings.Values.Count(other => other.Ready != 0) < Builders.AtOnce(Player);
        Refusal.Unless(building.Ready == 0 && hasCrew, ErrorCode.CampBuildingUpgradePosIsNotEnough);
        Refusal.Unless(CampLevels.Find(Realm.Tables, type, building.Level + 1) != null, ErrorCode.CampBuildingHaveNotThisLvl);
        Refusal.Unless(MayRise(building), ErrorCode.NotMeetingRequirements);
        Player.PayAll(
            (CurrencyType.COIN, price.LevelUpCost),
            (CurrencyType.PROVISIONS, price.LevelUpProvisions),
            (CurrencyType.WOOD, price.LevelUpWood),
            (CurrencyType.STONE, price.LevelUpStone),
            (CurrencyType.IRON, price.LevelUpIron));
        building.Ready = Realm.Now + Builders.SecondsFor(Player, price);
        Player.Gain((uint)price.PlayerExp);
    }

    /// <summary>Finishes a building's upgrade at once. The player pays gold for each minute that was left.</summary>
    public void FinishRaising(CampType type)
    {
        var building = Building(type);
        Refusal.Unless(building.Ready != 0, ErrorCode.StatusISNotDoing);
        var row = CampCampCustom.findById(Realm.Tables.Get<CampCampTable>(), (int)type);
        var minutes = GameCalendar.MinutesBegun(Realm.Left(building.Ready));
        Player.Pay(CurrencyType.GOLD, minutes * (uint)(row?.ClearCDCostPerMinute ?? 1));
        building.Ready = Realm.Now;
        Advance();
    }

    /// <summary>Moves the contents of a building's store to the player and returns the amount.</summary>
    public uint Collect(CampType type)
    {
        var yield = Yield.All.GetValueOrDefault(type) ?? throw new Refusal(ErrorCode.WrongType);
        var building = Building(type);
        var output = Stored(building);
        // Less than one unit of the resource has been produced. Keep this progress. Otherwise a player who collects very often would never get
        // anything.
        if (output == 0)
            return 0;
        building.Stored = 0;
        building.Counted = Realm.Now;
        Player.GiveQuietly(new AwardItem { Type = (uint)yield.Good, Num = output });
        Player.Did(yield.Gathered, output);
        Player.Did(yield.Times);
        return output;
    }

    /// <summary>Fills a building's store. This is free once in a while and costs an item otherwise.</summary>
    public void Fill(CampType type)
    {
        var building = Building(type);
        var store = Level(building) is ICampStoreData level ? Yield.All[type].Room(Player, level) : 0;
        Refusal.Unless(store > 0, ErrorCode.WrongType);
        Refusal.Unless(Stored(building) < store, ErrorCode.CampFullOutput);
        if (Realm.Left(building.FreeFilling) > 0)
            Bag.TakeOne(Player, ItemType.ITEM_CAMP_FULL_OUTPUT);
        else
            building.FreeFilling = Realm.Now + (uint)(CampCampCustom.findById(Realm.Tables.Get<CampCampTable>(), (int)type)?.FullOutputFreeTime ?? 0);
        building.Stored = store;
        building.Counted = Realm.Now;
    }

    /// <summary>Fills the stores of the given buildings for free.</summary>
    public void Ripen(params CampType[] stores)
    {
        foreach (var building in stores.Select(Building))
        {
            if (Level(building) is ICampStoreData level)
            {
                building.Stored = Yield.All[building.Type].Room(Player, level);
                building.Counted = Realm.Now;
            }

            Tell(building.Type);
        }
    }

    /// <summary>
    /// Finishes upgrades that are due and removes expired boosts. Also lets the player fill a building's store for free again, if enough time has
    /// passed since the last free filling.
    /// </summary>
    public override void Advance()
    {
        var isRaised = false;
        foreach (var building in buildings.Values.Where(building => building.Moments.Any(HasCome)))
        {
            Count(building);
            building.Boosts.RemoveAll(boost => HasCome(boost.End));
            if (HasCome(building.FreeFilling))
                building.FreeFilling = 0;
            isRaised |= HasCome(building.Ready);
            if (HasCome(building.Ready))
            {
                building.Ready = 0;
                building.Level++;
            }

            Tell(building.Type);
        }

        if (isRaised)
            Player.Report(new BuildingRaised());

        bool HasCome(uint moment) => moment != 0 && Realm.Left(moment) == 0;
    }

    public void Tell(CampType type) => Player.Push(MessageId.ReqCampState, new CampStateAck { States = { Show(type) } });

    /// <summary>Boosts a building's output. Another boost of the same strength extends the running one.</summary>
    [Uses(ItemType.ITEM_CAMP_SPEED_UP)]
    private static void UseBoost(Player player, ItemUse use)
    {
        var yard = player.Get<CampYard>();
        var building = yard.Building((CampType)use.Row.ExtraID);
        var speed = (uint)use.Row.ExtraValue;
        var from = Math.Max(player.Realm.Now, building.Boosts.Find(boost => boost.Speed == speed).End);
        yard.Count(building);
        building.Boosts.RemoveAll(boost => boost.Speed == speed);
        building.Boosts.Add(new Boost(speed, uint.CreateSaturating(from + (ulong)use.Row.ExtraValue2 * use.Number)));
        building.Boosts.Sort((a, b) => a.Speed.CompareTo(b.Speed));
        yard.Tell(building.Type);
    }

    /// <summary>Creates the camp as soon as the player has a home city, so that the camp's stores start to fill.</summary>
    [Hears]
    private static void Pitch(Player player, MovedIn news) => player.Get<CampYard>();

    /// <summary>
    /// Whether a building may be upgraded. The player's level limits the base camp, and the base camp's level limits all other buildings.
    /// </summary>
    private bool MayRise(CampBuilding building) => building.Type == CampType.BaseCamp
        ? Player.Record.Level >= CampBaseCustom.findByLevel(Realm.Tables.Get<CampBaseTable>(), (int)building.Level)!.RequireLevel
        : building.Level < Level(CampType.BaseCamp);

    private ICampLevelData Level(CampBuilding building) => CampLevels.Find(Realm.Tables, building.Type, building.Level)!;

    private uint Stored(CampBuilding building) => Level(building) is ICampStoreData level ? Yield.All[building.Type].Stored(Player, building, level) : 0;

    /// <summary>
    /// Saves how much the building's store contains now. Call this before the building's output changes, so that the goods produced until now are
    /// still calculated with the old output.
    /// </summary>
    private void Count(CampBuilding building)
    {
        building.Stored = Stored(building);
        building.Counted = Realm.Now;
    }
}
