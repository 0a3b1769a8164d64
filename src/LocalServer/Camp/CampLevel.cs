/*
 * Brings the level rows of the different building tables into one record, so that callers need not
 * know which table a building uses. Find chooses the table by building type, looks up the row and
 * copies the upgrade's time, costs and experience. Only the market, farmland, wood, stone and iron
 * buildings also pass an hourly output and an hour limit. For the others both stay 0, and so does
 * Store. Store drops the fraction: 12.5 per hour for 5 hours gives 62.
 */
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Camp;

/// <summary>What the design data says of a house at one level: the price of the next one, and what the house yields.</summary>
internal sealed record CampLevel(int Seconds, int Coin, int Provisions, int Wood, int Stone, int Iron, int Experience, float PerHour = 0, float Hours = 0)
{
    /// <summary>The most that the house can hold.</summary>
    public uint Store => (uint)(PerHour * Hours);

    /// <summary>Null when there is no such level.</summary>
    public static CampLevel? Find(Realm realm, CampType type, uint level)
    {
        // The row of a level holds the price of leaving it, so the cost of going from level 3 to 4
        // is found with level 3. Seconds is the plain table value, without the bonus that
        // Builders.SecondsFor applies.
        var tables = realm.Tables;
        // The arguments are positional and mostly plain numbers, so they must keep the record's
        // order: time, coin, provisions, wood, stone, iron, experience, then output and hours. Two
        // swapped costs would still compile. The pattern "is { } row" turns a missing row into
        // null, for example for the level after the highest one, and a building type without a
        // case also gives null.
        return type switch
        {
            CampType.BaseCamp => CampBaseCustom.findByLevel(tables.Get<CampBaseTable>(), (int)level) is { } row
                ? new(row.LevelUpTime, row.LevelUpCost, row.LevelUpProvisions, row.LevelUpWood, row.LevelUpStone, row.LevelUpIron, row.PlayerExp) : null,
            CampType.MarketCamp => CampMarketCustom.findByLevel(tables.Get<CampMarketTable>(), (int)level) is { } row
                ? new(row.LevelUpTime, row.LevelUpCost, row.LevelUpProvisions, row.LevelUpWood, row.LevelUpStone, row.LevelUpIron, row.PlayerExp, row.OutputPerHour, row.OutputHourLimit) : null,
            CampType.FarmlandCamp => CampFarmlandCustom.findByLevel(tables.Get<CampFarmlandTable>(), (int)level) is { } row
                ? new(row.LevelUpTime, row.LevelUpCost, row.LevelUpProvisions, row.LevelUpWood, row.LevelUpStone, row.LevelUpIron, row.PlayerExp, row.OutputPerHour, row.OutputHourLimit) : null,
            CampType.BarrackCamp => CampBarrackCustom.findByLevel(tables.Get<CampBarrackTable>(), (int)level) is { } row
                ? new(row.LevelUpTime, row.LevelUpCost, row.LevelUpProvisions, row.LevelUpWood, row.LevelUpStone, row.LevelUpIron, row.PlayerExp) : null,
            CampType.ArmoryCamp => CampArmoryCustom.findByLevel(tables.Get<CampArmoryTable>(), (int)level) is { } row
                ? new(row.LevelUpTime, row.LevelUpCost, row.LevelUpProvisions, row.LevelUpWood, row.LevelUpStone, row.LevelUpIron, row.PlayerExp) : null,
            CampType.WoodCamp => CampWoodCustom.findByLevel(tables.Get<CampWoodTable>(), (int)level) is { } row
                ? new(row.LevelUpTime, row.LevelUpCost, row.LevelUpProvisions, row.LevelUpWood, row.LevelUpStone, row.LevelUpIron, row.PlayerExp, row.OutputPerHour, row.OutputHourLimit) : null,
            CampType.StoneCamp => CampStoneCustom.findByLevel(tables.Get<CampStoneTable>(), (int)level) is { } row
                ? new(row.LevelUpTime, row.LevelUpCost, row.LevelUpProvisions, row.LevelUpWood, row.LevelUpStone, row.LevelUpIron, row.PlayerExp, row.OutputPerHour, row.OutputHourLimit) : null,
            CampType.IronCamp => CampIronCustom.findByLevel(tables.Get<CampIronTable>(), (int)level) is { } row
                ? new(row.LevelUpTime, row.LevelUpCost, row.LevelUpProvisions, row.LevelUpWood, row.LevelUpStone, row.LevelUpIron, row.PlayerExp, row.OutputPerHour, row.OutputHourLimit) : null,
            CampType.BuffCamp => tables.Get<CampBuffTable>().find(row => row.Level == level) is { } row
                ? new(row.LevelUpTime, row.LevelUpCost, row.LevelUpProvisions, row.LevelUpWood, row.LevelUpStone, row.LevelUpIron, row.PlayerExp) : null,
            CampType.SwapCamp => tables.Get<CampSwapTable>().find(row => row.Level == level) is { } row
                ? new(row.LevelUpTime, row.LevelUpCost, row.LevelUpProvisions, row.LevelUpWood, row.LevelUpStone, row.LevelUpIron, row.PlayerExp) : null,
            _ => null,
        };
    }
}
