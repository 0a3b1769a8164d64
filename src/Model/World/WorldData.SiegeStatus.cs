using Hufu.Game.Core;
using Hufu.Game.Sieges;
using WorldWarStatusAck = NetMsg.WorldWarStatusAck;

namespace Hufu.Game.World;

/// <content>Handles the server's status messages about a siege. Each message raises the events below, in the order in which they are declared. If
/// nothing has changed, most events are still raised, but with an empty list.</content>
public sealed partial class WorldData
{
    /// <summary>
    /// Raised when the server has sent the state of buildings in the siege. Handlers receive the ids of the blocks (fields of the siege's map) on
    /// which these buildings are.
    /// </summary>
    public Notice<List<int>> OnWorldWarSceneBuildingsChanged { get; } = new();

    public Notice<List<int>> OnWorldWarSceneMyForcesChanged { get; } = new();

    /// <summary>Raised for the player's troops that have moved to another block. Handlers receive the ids of the troops.</summary>
    public Notice<List<int>> OnWorldWarSceneMyForcesBlockChanged { get; } = new();

    public Notice<List<int>> OnWorldWarSceneBlocksChanged { get; } = new();

    /// <summary>
    /// Reports the movements of one side's troops in the siege. Each status message raises this event twice: with true for the player's side, and
    /// with false for the other side. Each key of the dictionary is the id of a block that troops have entered. The value lists the blocks from which
    /// these troops came.
    /// </summary>
    public Notice<bool, Dictionary<int, List<int>>> OnWorldWarSceneMoveForcesChanged { get; } = new();

    public Notice<List<WorldWarSceneAttackInfo>> OnWorldWarSceneGetAttackInfos { get; } = new();

    public Notice<WorldWarMultiKillInfo> OnReceiveMultiKillInfo { get; } = new();

    public Notice<List<int>> OnWorldWarClientEnvironmentChanged { get; } = new();

    /// <summary>Raised for every status message of a siege, after all other events that the message causes.</summary>
    public Notice OnWorldWarSceneChanged { get; } = new();

    private void Apply(WorldWarStatusAck status)
    {
        WorldWarScene.TakeFigures(status);
        TakeBuildings(status);
        TakeForces(status);
        TakeBlocks(status);
        DealWorldWarMoveForce(status, isPlayer: true);
        DealWorldWarMoveForce(status, isPlayer: false);
        OnWorldWarSceneGetAttackInfos.Raise([.. status.Attacks.Select(static fight => new WorldWarSceneAttackInfo(
            (int)fight.AgentId, (int)fight.BlockId, (int)fight.AttackOnAgent, (int)fight.AttackOnBlock, fight.OpponentName, fight.Defeated))]);
        if (GetWorldWar(WorldWarScene.WorldWarId) is { } war)
        {
            foreach (var fight in status.Multikillinfo)
                Streaks.Tell(fight, war, OnReceiveMultiKillInfo);
        }

        WorldWarScene.TakeAppearances(status);
        if (status.EnvironmentChangeId.Count > 0)
        {
            WorldWarScene.EnvironmentChangeId.Refill(status.EnvironmentChangeId);
            OnWorldWarClientEnvironmentChanged.Raise(WorldWarScene.EnvironmentChangeId);
        }

        OnWorldWarSceneChanged.Raise();
    }

    private void TakeBuildings(WorldWarStatusAck status)
    {
        var named = new List<int>(status.Buildings.Count);
        foreach (var told in status.Buildings)
        {
            var id = (int)told.BlockId;
            (WorldWarScene.BuildingStates[id] = WorldWarScene.GetBuildingState(id) ?? new WorldWarSceneBuildingState(id)).Take(told);
            named.Add(id);
        }

        OnWorldWarSceneBuildingsChanged.Raise(named);
    }

    private void TakeForces(WorldWarStatusAck status)
    {
        List<int> named = [], moved = [];
        foreach (var told in status.Agents)
        {
            var id = (int)told.AgentId;
            var force = WorldWarScene.MyForces[id] = WorldWarScene.GetMyForceByUid(id) ?? new WorldWarSceneMyForce(id, (int)told.UserId);
            if (force.CurrentBlock != told.CurrentBlockId)
                moved.Add(id);
            force.Take(told);
            named.Add(id);
        }

        OnWorldWarSceneMyForcesChanged.Raise(named);
        OnWorldWarSceneMyForcesBlockChanged.Raise(moved);
    }

    private void TakeBlocks(WorldWarStatusAck status)
    {
        var named = new List<int>(status.Blocks.Count);
        foreach (var told in status.Blocks)
        {
            var id = (int)told.BlockId;
            (WorldWarScene.BlockStates[id] = WorldWarScene.GetBlockState(id) ?? new WorldWarSceneBlockState(id)).Take(told);
            named.Add(id);
        }

        foreach (var sign in WorldWarScene.IsAttackForce ? status.Block1 : status.Block2)
        {
            if (WorldWarScene.GetBlockState((int)sign.SignPointBlockId) is not { } block)
                continue;
            block.SignPointName = sign.SignPointName;
            if (!named.Contains(block.BlockId))
                named.Add(block.BlockId);
        }

        OnWorldWarSceneBlocksChanged.Raise(named);
    }

    /// <summary>
    /// Raises <see cref="OnWorldWarSceneMoveForcesChanged"/> with the movements of one side's troops. The server's message doesn't say to which side
    /// a moving troop belongs. This method assumes that the troop belongs to the side that holds the troop's new block.
    /// </summary>
    /// <param name="isPlayer">True for the player's side, false for the other side.</param>
    private void DealWorldWarMoveForce(WorldWarStatusAck status, bool isPlayer)
    {
        var marches = new Dictionary<int, List<int>>();
        foreach (var march in status.Agentblock)
        {
            if (WorldWarScene.GetBlockState((int)march.Curblockid) is not { } end || (end.Occupied == WorldWarScene.WorldWarSceneForceType) != isPlayer)
                continue;
            if (!marches.TryGetValue(end.BlockId, out var origins))
                marches.Add(end.BlockId, origins = []);
            if (!origins.Contains((int)march.Oldblockid))
                origins.Add((int)march.Oldblockid);
        }

        OnWorldWarSceneMoveForcesChanged.Raise(isPlayer, marches);
    }
}
