/*
 * Runs the camp for the automated player: collecting from stores, raising buildings and training
 * soldiers. Each chore first reads the server's state in Look, decides there what is possible, and
 * then sends its request with Ask. Spend records the work when something was done, and the
 * returned bool tells the caller whether the chore took a turn. Build also takes the open goals
 * into account and reports through Lack what keeps a wanted building from rising.
 */
using Hufu.LocalServer.Camp;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Play.Tests.Career;

/// <summary><content>What the player does in the camp.</content></summary>
internal sealed partial class Career
{
    /// <summary>
    /// The order matters when levels are equal: Build sorts this list by level with a stable sort,
    /// so the headquarters come before other buildings of the same level.
    /// </summary>
    private static readonly CampType[] houses =
        [CampType.BaseCamp, CampType.MarketCamp, CampType.FarmlandCamp, CampType.WoodCamp, CampType.StoneCamp, CampType.IronCamp, CampType.BarrackCamp, CampType.ArmoryCamp];

    private static readonly Dictionary<GoalType, CampType> housesOfGoals = new()
    {
        [GoalType.CAMP_BASE] = CampType.BaseCamp,
        [GoalType.CAMP_MARKET] = CampType.MarketCamp,
        [GoalType.CAMP_FARMLAND] = CampType.FarmlandCamp,
        [GoalType.CAMP_BARRACK] = CampType.BarrackCamp,
        [GoalType.CAMP_ARMORY] = CampType.ArmoryCamp,
    };

    private bool Harvest()
    {
        if (!IsTime("harvest", 600))
            return false;
        // The list is fixed before the first request, because collecting empties the stores that
        // it is built from. The time spent grows with it: four ripe stores count as 12.
        var ripe = Look(static ruler => CampYard.Stores.Where(house => ruler.Get<CampYard>().Show(house).OutputData > 0).ToList());
        foreach (var house in ripe)
            Ask(MessageId.ReqGetCampOut, new ReqGetCampOut { Type = { house } });
        return ripe.Count > 0 && Spend(3 * ripe.Count, "collects what his camp has yielded");
    }

    /// <summary>
    /// Upgrades a building. Prefers buildings that a goal asks for. Upgrades others only if they cost at most a third of the player's resources.
    /// </summary>
    private bool Build()
    {
        var wishes = OpenGoals.Where(goal => housesOfGoals.ContainsKey(goal.Type)).Select(goal => housesOfGoals[goal.Type]).ToList();
        var (chosen, level, missing) = Look(ruler =>
        {
            var yard = ruler.Get<CampYard>();
            // A Ready other than 0 marks a building that is still being raised. If all builders
            // are busy, the default result has a null text, so Build returns false without
            // reporting a lack.
            if (houses.Count(house => yard.Building(house).Ready != 0) >= Builders.AtOnce(ruler))
                return default;
            var basis = yard.Level(CampType.BaseCamp);
            var lack = "";
            // Wanted buildings come first, then all buildings from the lowest level up. A wanted
            // one turns up twice, but on the same terms, since isWish is true both times.
            foreach (var house in wishes.Concat(houses.OrderBy(yard.Level)))
            {
                var level = yard.Level(house);
                var isWish = wishes.Contains(house);
                // A building without a row for the next level has reached its highest level.
                if (yard.Building(house).Ready != 0 || CampLevels.Find(ruler.Realm.Tables, house, level) is not { } price || CampLevels.Find(ruler.Realm.Tables, house, level + 1) == null)
                    continue;
                var leader = ruler.Realm.Tables.Get<CampBaseTable>().find(row => row.Level == level)!.RequireLevel;
                // The ruler's level limits the headquarters, and the headquarters limit the rest:
                // with headquarters at level 5, a market can rise from 4 to 5 but not from 5 to 6.
                if (house == CampType.BaseCamp ? ruler.Record.Level < leader : level >= basis)
                {
                    if (isWish && lack.Length == 0)
                        lack = house == CampType.BaseCamp ? $"level {leader} for headquarters {level + 1}" : $"headquarters {level + 1} for {house}";
                    continue;
                }

                var record = ruler.Record;
                (string Good, long Have, int Price)[] goods =
                [
                    ("coin", record.Coin, price.LevelUpCost), ("food", record.Stamina, price.LevelUpProvisions), ("wood", record.Wood, price.LevelUpWood),
                    ("stone", record.Stone, price.LevelUpStone), ("iron", record.Iron, price.LevelUpIron),
                ];
                // For a price of 300, a wanted building needs a stock of 300, any other 900. If no
                // good falls short, Array.Find returns a default tuple, whose Good is null, and
                // the building is chosen.
                var factor = isWish ? 1 : 3;
                if (Array.Find(goods, good => good.Have < (long)good.Price * factor) is not { Good: not null } short_)
                    return (house, level, "");
                if (isWish && lack.Length == 0)
                    lack = $"{short_.Good} for {house} {level + 1}";
            }

            return (default(CampType), 0u, lack);
        });
        if (chosen == default)
            return string.IsNullOrEmpty(missing) ? false : Lack(missing);
        return Ask(MessageId.ReqLevelUpCamp, new ReqLevelUpCamp { Type = chosen }) == ErrorCode.NoError && Spend(12, $"raises {chosen} to {level + 1}");
    }

    /// <summary>Trains soldiers with up to half of the player's resources, until there are enough for all teams.</summary>
    private bool Train()
    {
        var (ready, free, number) = Look(static ruler =>
        {
            var rooms = ruler.Get<Barracks>().Rooms;
            var level = ruler.Get<Barracks>().Level;
            var ready = rooms.Find(room => room.OutputData > 0 && ruler.Realm.Left(room.OutputTime) == 0)?.Id ?? 0;
            var free = rooms.Find(static room => room is { LockState: 1, OutputData: 0 })?.Id ?? 0;
            var record = ruler.Record;
            // Soldiers are counted in batches of 100, and the scarcest good decides. With 5000
            // food and a price of 40, food allows 5000 / 2 / 40 = 62 batches, but a SoldiersMax of
            // 2000 cuts this to 20.
            var batches = Math.Min(level.SoldiersMax / 100, new[]
            {
                record.Stamina / 2 / level.SoldiersProvisions, record.Wood / 2 / level.SoldiersWood, record.Stone / 2 / level.SoldiersStone, record.Iron / 2 / level.SoldiersIron,
            }.Min());
            var most = (uint)batches * 100;
            // With half of the limit reached, both room numbers become 0, so finished soldiers
            // aren't called either.
            return record.Soldiers[0] >= level.SoliderMaxLimit / 2 ? (0, 0, most) : (ready, free, most);
        });
        if (ready != 0)
            return Ask(MessageId.ReqGetCampOut, new ReqGetCampOut { Type = { CampType.BarrackCamp }, Ids = { ready } }) == ErrorCode.NoError && Spend(5, "calls soldiers");
        return free != 0 && number >= 100 && IsTime("train", 60)
            && Ask(MessageId.ReqCampBarrackSoldiers, new ReqCampBarrackSoldiers { Id = free, SoldiersNumber = number }) == ErrorCode.NoError && Spend(8, $"trains {number} soldiers");
    }
}
