using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Camp;

/// <summary>Finds the row of the design tables for a building at a certain level.</summary>
internal static class CampLevels
{
    /// <summary>Returns null if the level doesn't exist.</summary>
    public static ICampLevelData? Find(TableSet tables, CampType type, uint level) => type switch
    {
        CampType.BaseCamp => tables.Get<CampBaseTable>().find(row => row.Level == level),
        CampType.MarketCamp => tables.Get<CampMarketTable>().find(row => row.Level == level),
        CampType.FarmlandCamp => tables.Get<CampFarmlandTable>().find(row => row.Level == level),
        CampType.BarrackCamp => tables.Get<CampBarrackTable>().find(row => row.Level == level),
        CampType.ArmoryCamp => tables.Get<CampArmoryTable>().find(row => row.Level == level),
        CampType.WoodCamp => tables.Get<CampWoodTable>().find(row => row.Level == level),
        CampType.StoneCamp => tables.Get<CampStoneTable>().find(row => row.Level == level),
        CampType.IronCamp => tables.Get<CampIronTable>().find(row => row.Level == level),
        CampType.BuffCamp => tables.Get<CampBuffTable>().find(row => row.Level == level),
        CampType.SwapCamp => tables.Get<CampSwapTable>().find(row => row.Level == level),
        _ => null,
    };
}
