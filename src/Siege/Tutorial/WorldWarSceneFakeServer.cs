using Hufu.Game.Net;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;
using Side = NetMsg.WorldWarSceneForceType;

namespace Hufu.SiegeField;

/// <summary>
/// Simulates a siege in the tutorial, without the battle server. The player's first team follows its route and captures the buildings on the way.
/// </summary>
public sealed class WorldWarSceneFakeServer
{
    private const uint SecondsOfWar = 3600;

    /// <summary>How many supplies, soldiers and teams each side has. The attacker's number comes first. The numbers never change.</summary>
    private static readonly NetMsg.WorldWarStatusAck sums = new()
    {
        WorldWarId = LocalWorldWarData.SimulatedWar,
        Provisions = { 100_000, 200_000 },
        Soldiers = { 10_000, 20_000 },
        AgentsNumber = { 100, 100 },
    };

    private readonly NetMsg.WorldWarSceneAgent agent = new()
    {
        AgentId = 1,
        State = NetMsg.WorldWarSceneForceState.StateDefence,
        Morale = 100,
        Provisions = 5000,
    };

    private float untilTick;
    private int ticksToStep;

    /// <summary>Sends the first status update. It contains all buildings, and the owner of each block (a hexagon of the map).</summary>
    public void Init()
    {
        if (Map.Blocks.FirstOrDefault(static block => block is { BuildingType: Kind.SPAWNPOINT, BuildingTypeForce: WorldWarSceneForceType.FORCE_1 }) is not { } start)
            return;
        var pace = WorldWarAgentTable.Instance.random();
        agent.UserId = (uint)Player.PlayerId;
        agent.CurrentBlockId = (uint)start.BlockId;
        agent.AttackCD = (uint)pace.AttackCD;
        agent.MoveCD = (uint)pace.MoveCD;
        agent.TotalHealth = (uint)(Player.TeamSetting[0]?.GetTotalSoldier() ?? 0);
        agent.CurrentHealth = agent.TotalHealth;
        var status = Status(SecondsOfWar);
        foreach (var block in Map.Blocks)
        {
            var holder = (Side)block.BuildingTypeForce;
            status.Blocks.Add(new NetMsg.WorldWarSceneBlockState { BlockId = (uint)block.BlockId, Occupied = holder });
            if (block.BuildingType != Kind.NONE)
                status.Buildings.Add(Building(block, holder));
        }

        HandOver(status);
    }

    /// <summary>
    /// Gives the player's team a new route. Also sends a status update at once, because the map shows the route from the latest update.
    /// </summary>
    public void ReqMyAgentMove(List<int> path)
    {
        agent.Path.Clear();
        agent.Path.Add(path.Select(static block => (uint)block));
        HandOver(Status((uint)War.LeftTime));
    }

    public void Update()
    {
        if ((untilTick -= Time.Delta) >= 0)
            return;
        untilTick = 1;
        if (--ticksToStep >= 0)
            return;
        ticksToStep = 0;
        if (agent.Path.Count > 0)
            Step();
    }

    private void Step()
    {
        agent.CurrentBlockId = agent.Path[0];
        agent.Path.RemoveAt(0);
        ticksToStep = (int)agent.MoveCD;
        var status = Status((uint)War.LeftTime);
        if (Map.GetBlockById((int)agent.CurrentBlockId) is { BuildingType: Kind.STRONGHOLD or Kind.BARN or Kind.BARRACK } block)
            status.Buildings.Add(Building(block, Side.Force1));
        HandOver(status);
    }

    private static NetMsg.WorldWarSceneBuildingState Building(WorldWarSceneBlock block, Side holder)
    {
        var health = (uint)(WorldWarBuildingTable.Instance.find(row => row.BuildingType == block.BuildingType)?.Health ?? 0);
        return new()
        {
            BlockId = (uint)block.BlockId,
            Type = (NetMsg.WorldWarSceneBuildingType)block.BuildingType,
            Occupied = holder,
            CurrentHealth = health,
            TotalHealth = health,
        };
    }

    private static void HandOver(NetMsg.WorldWarStatusAck status) => WorldData.Instance.onWorldWarSceneAck(NetMessage.Create(default, status));

    private NetMsg.WorldWarStatusAck Status(uint secondsLeft) => new(sums)
    {
        LeftTime = secondsLeft,
        Agents = { agent.Clone() },
    };
}
