/*
 * Indexes the design tables once per table set and answers lookups from them. Callers go through
 * the static Of, which builds the instance on first use, so sieges on the same scene share one
 * SiegeMap and the distances it has cached.
 */
using System.Runtime.CompilerServices;
using Hufu.Tables;

namespace Hufu.LocalServer.Sieges;

/// <summary>Finds the rules for sieges in the design tables.</summary>
internal sealed class SiegeRules
{
    /// <summary>
    /// Keys are held weakly, so an entry doesn't keep its table set alive, although the rules refer
    /// back to it.
    /// </summary>
    private static readonly ConditionalWeakTable<TableSet, SiegeRules> known = [];

    private readonly TableSet tables;
    private readonly Dictionary<int, SiegeMap> maps;
    private readonly Dictionary<SoldierType, WorldWarAgentData> agents;
    private readonly Dictionary<WorldWarSceneBuildingType, WorldWarBuildingData> buildings;

    private SiegeRules(TableSet tables)
    {
        this.tables = tables;
        maps = tables.Get<WorldWarScenePathPathTable>().filter(_ => true).GroupBy(row => row.SceneID).ToDictionary(rows => rows.Key, rows => new SiegeMap(rows));
        agents = tables.Get<WorldWarAgentTable>().filter(_ => true).ToDictionary(row => row.SoldierType);
        buildings = tables.Get<WorldWarBuildingTable>().filter(_ => true).ToDictionary(row => row.BuildingType);
    }

    public static SiegeRules Of(TableSet tables) => known.GetValue(tables, static source => new SiegeRules(source));

    public SiegeMap Map(int scene) => maps[scene];

    /// <summary>
    /// Returns null for an unknown type, whereas the dictionary lookups here throw if the key is
    /// missing.
    /// </summary>
    public WorldWarWorldWarData? War(uint type) => tables.Get<WorldWarWorldWarTable>().findById((int)type);

    public WorldWarAgentData Of(Agent agent) => agents[agent.Kind];

    public WorldWarBuildingData Of(WorldWarSceneBuildingType kind) => buildings[kind];

    public WorldWarBaseData Stores(uint cityLevel) => tables.Get<WorldWarBaseTable>().findByCityLevel((int)cityLevel);

    /// <summary>
    /// The striker selects the row and the struck type the column: cavalry striking archers gets
    /// Archer from the cavalry row. Without a row, the factor is 1.
    /// </summary>
    public float Advantage(SoldierType striker, SoldierType struck) => tables.Get<SoldierDamageFactorTable>().findByType(striker) is not { } row ? 1 : struck switch
    {
        SoldierType.SOLDIER_ARCHER => row.Archer,
        SoldierType.SOLDIER_CAVALRY => row.Cavalry,
        SoldierType.SOLDIER_CROSSBOWMAN => row.Crossbow,
        SoldierType.SOLDIER_ELEPHANT => row.Elephant,
        SoldierType.SOLDIER_INFANTRY => row.Infantry,
        _ => row.SwordShield,
    };
}
