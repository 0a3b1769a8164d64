using Hufu.Game.Net;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;
using Side = NetMsg.WorldWarSceneForceType;

namespace Hufu.SiegeField;

/// <summary>
/// Stands in for the battle server in the tutorial. The player's team walks its route and takes the barns, barracks and strongholds that
/// it steps on. Of all others <see cref="DrillArmies"/> tell.
/// </summary>
public sealed class WorldWarSceneFakeServer
{
    /// <summary>Whatever troop he leads, it marches like the quickest: the lesson is about the way, not about the wait.</summary>
    private const int SecondsToStep = 3;

    /// <summary>So much damage to a building scores like one man.</summary>
    private const int DamageForOneScore = 4;

    private readonly NetMsg.WorldWarSceneAgent agent = new() { AgentId = 1, Morale = 100, Provisions = 5000 };
    private readonly Countdown war = Countdown.Of(DrillFigures.Seconds);
    private readonly DrillArmies armies;

    /// <summary>What the player's troop has done to buildings, by their blocks.</summary>
    private readonly Dictionary<int, uint> damage = [];

    /// <summary>The player's men as they came.</summary>
    private uint men;

    private float untilTick;
    private int ticksToStep;

    public WorldWarSceneFakeServer() => armies = new DrillArmies(this);

    /// <summary>What both sides have left, the attacker first.</summary>
    internal NetMsg.WorldWarStatusAck Sums { get; } = new()
    {
        WorldWarId = LocalWorldWarData.SimulatedWar,
        Provisions = { DrillFigures.Provisions },
        Soldiers = { DrillFigures.Soldiers },
        AgentsNumber = { DrillFigures.TroopsOfSide, DrillFigures.TroopsOfSide },
    };

    /// <summary>Foes whom the player's troop has felled.</summary>
    internal int Kills { get; set; }

    internal int OwnBlock => (int)agent.CurrentBlockId;

    private static LocalWorldWarData? Drill => WorldData.Instance.Drill;

    /// <summary>Hands over the opening status: the map as it is laid out.</summary>
    public void Init()
    {
        var position = Drill?.DrillTeam ?? 0;
        var team = Player.TeamSetting[position];
        if (team is { TeamSoldierType: not SoldierType.INVALID and var kind })
            agent.SoldierType = (uint)kind;
        var start = Map.Blocks.First(static block => block is { BuildingType: Kind.SPAWNPOINT, BuildingTypeForce: WorldWarSceneForceType.FORCE_1 });
        agent.UserId = (uint)Player.PlayerId;
        agent.ClusterIdOrTeamPos = (uint)position;
        agent.CurrentBlockId = (uint)start.BlockId;
        agent.TotalHealth = (uint)(team?.GetTotalSoldier() ?? 0);
        men = (uint)(team?.GetCurrentSoldier() ?? 0);
        if (men == 0)
            men = agent.TotalHealth;
        agent.CurrentHealth = men;
        var status = Status();
        foreach (var block in Map.Blocks)
        {
            status.Blocks.Add(new NetMsg.WorldWarSceneBlockState { BlockId = (uint)block.BlockId, Occupied = (Side)block.BuildingTypeForce });
            if (block.BuildingType != Kind.NONE)
                status.Buildings.Add(Building(block, (Side)block.BuildingTypeForce));
        }

        HandOver(status);
    }

    /// <summary>The route takes the place of what is left of the last one; the wait for the next step runs on.</summary>
    public void ReqMyAgentMove(List<int> path)
    {
        agent.Path.Clear();
        agent.Path.Add(path.Select(static block => (uint)block));
        HandOver(Status());
    }

    public void Update()
    {
        if (War.IsEnd || (untilTick -= Time.Delta) >= 0)
            return;
        untilTick = 1;
        March();
        armies.Tick();
    }

    /// <summary>Men of the player's troop fall, but half of them stand whatever happens.</summary>
    /// <returns>So many.</returns>
    internal int Lose(int number)
    {
        var before = (int)agent.CurrentHealth;
        agent.CurrentHealth = (uint)Math.Max((int)(men + 1) / 2, before - number);
        return before - (int)agent.CurrentHealth;
    }

    internal NetMsg.WorldWarSceneBuildingState Damage(WorldWarSceneBlock block, int points)
    {
        damage[block.BlockId] = damage.GetValueOrDefault(block.BlockId) + (uint)points;
        return Building(block, (Side)block.BuildingTypeForce);
    }

    internal static void EndInVictory() => WorldData.Instance.onWorldWarEnd(NetMessage.Create(default, new NetMsg.WorldWarEnd
    {
        WorldWarId = LocalWorldWarData.SimulatedWar,
        Result = NetMsg.WorldWarResult.Force1Win,
    }));

    /// <summary>Adds both sides' sums and the player's team to what has happened elsewhere, and hands it over.</summary>
    internal void Tell(NetMsg.WorldWarStatusAck news)
    {
        news.MergeFrom(Status());
        HandOver(news);
    }

    /// <summary>A building with full stores, unharmed by all but the player's troop. Walls can't be struck: whoever stands before one would never be done.</summary>
    internal NetMsg.WorldWarSceneBuildingState Building(WorldWarSceneBlock block, Side holder)
    {
        var isWall = WorldWarSceneController.IsBuildingBarrier(block.BuildingType);
        var health = isWall ? 0 : (uint)(WorldWarBuildingTable.Instance.find(row => row.BuildingType == block.BuildingType)?.Health ?? 0);
        var stock = StockOf(block);
        return new()
        {
            BlockId = (uint)block.BlockId,
            Type = (NetMsg.WorldWarSceneBuildingType)block.BuildingType,
            Occupied = holder,
            CurrentHealth = health - Math.Min(health, damage.GetValueOrDefault(block.BlockId)),
            TotalHealth = health,
            CurrentStorage = stock,
            TotalStorage = stock,
        };
    }

    private static uint StockOf(WorldWarSceneBlock block)
    {
        var city = block.BuildingTypeForce == WorldWarSceneForceType.FORCE_1 ? Drill?.City1 : Drill?.City2;
        var stores = CityStores.Of(WorldData.Instance.GetCity(city ?? 0, ignoreTime: true));
        return (uint)(block.BuildingType switch
        {
            Kind.BARN => stores.Barn,
            Kind.BARRACK => stores.Camp,
            _ => 0,
        });
    }

    private static void HandOver(NetMsg.WorldWarStatusAck status) => WorldData.Instance.onWorldWarSceneAck(NetMessage.Create(default, status));

    private void March()
    {
        if (--ticksToStep > 0 || agent.Path is not [var next, ..] || armies.Bars((int)next))
            return;
        agent.CurrentBlockId = next;
        ticksToStep = SecondsToStep;
        agent.Path.RemoveAt(0);
        var status = Status();
        if (Map.GetBlockById((int)agent.CurrentBlockId) is { BuildingType: Kind.STRONGHOLD or Kind.BARN or Kind.BARRACK } block)
            status.Buildings.Add(Building(block, Side.Force1));
        HandOver(status);
    }

    private NetMsg.WorldWarStatusAck Status()
    {
        agent.MoveCD = (uint)Math.Max(0, ticksToStep);
        agent.State = agent.Path.Count > 0 ? NetMsg.WorldWarSceneForceState.StateMove : NetMsg.WorldWarSceneForceState.StateDefence;
        return new(Sums)
        {
            LeftTime = (uint)war.Left,
            Agents = { agent.Clone() },

            // Only a victory shows it, and whoever has broken the base has done the most.
            MyRank = 1,
            MyScore = (uint)(Kills + damage.Values.Sum(static points => points) / DamageForOneScore),
            MyKill = (uint)Kills,
            MyDead = men - agent.CurrentHealth,
        };
    }
}
