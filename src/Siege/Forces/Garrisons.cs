namespace Hufu.SiegeField;

/// <summary>
/// Shows all troops in a siege that don't belong to the player. The map consists of hexagons ("blocks"). All teams on the same block are shown as one
/// garrison. When teams move to another block, a small group of figures marches there.
/// </summary>
internal sealed class Garrisons(WorldWarSceneForceFactory factory, WorldWarSceneCameraController camera)
{
    private const int MAX_MOVE_FORCES_TOP = 30;
    private const int MAX_MOVE_FORCES_BOTTOM = 3;

    private readonly List<WorldWarSceneForce> moving = [];

    /// <summary>
    /// Groups of soldiers that wait for their turn to march. One group starts in each frame. The groups of the player's side start first.
    /// </summary>
    private readonly List<WorldWarSceneForce> ownWaiting = [], enemyWaiting = [];

    public Dictionary<int, WorldWarSceneForce> Standing { get; } = [];

    public IReadOnlyList<WorldWarSceneForce> Moving => moving;

    private bool IsBottom => camera.Level <= 0;

    /// <summary>
    /// Creates the figures of all garrisons again, for example after a change of the view. The old figures of a garrison stay visible until the new
    /// ones exist.
    /// </summary>
    /// <param name="inAFrame">Number of visible garrisons to create in each frame.</param>
    public IEnumerator<Wait> Raise(int inAFrame)
    {
        var made = 0;
        foreach (var block in Map.Blocks)
        {
            EndMarchesTo(block);
            UpdateBlockForce(block.BlockId);
            if (Standing.ContainsKey(block.BlockId) && camera.Seeable(block.Position) && ++made % inAFrame == 0)
                yield return Wait.Frame;
        }
    }

    /// <summary>
    /// Updates the garrison of a block after the teams on this block have changed. A block is a hexagon of the map. Its garrison is a group of
    /// figures that represents all teams there, except the player's own. If the block has no garrison yet, but figures are still marching there, the
    /// garrison appears when these figures arrive.
    /// </summary>
    public void UpdateBlockForce(int id)
    {
        if (War.GetBlockState(id) is not { } state || Map.GetBlockById(id) is not { } block)
            return;
        var isHeld = HasStrangers(state);
        var kind = KindOn(state);
        if (Standing.TryGetValue(id, out var garrison))
        {
            var look = garrison.Look;
            if (isHeld && garrison.Force == state.Occupied && look.Soldiers == kind && look.IsBottom == IsBottom && (IsBottom || !look.NeedChangeModel(state.TeamNumber)))
                return;
            Standing.Remove(id);
            factory.RecycleForce(garrison);
        }

        if (isHeld && (garrison != null || BandTo(block) == null))
            Standing[id] = factory.CreateForce(new ForceFigures(ForceFigures.GetModelByNumber(state.TeamNumber), kind, IsBottom), state.Occupied, block);
    }

    /// <summary>
    /// Returns where the soldiers of a block (a hexagon of the map) are shown now. If they are still marching there, this is their position on the
    /// way.
    /// </summary>
    public Vector3 PlaceOn(int block)
    {
        var ground = Map.GetBlockById(block)!;
        var band = Standing.ContainsKey(block) ? null : BandTo(ground);
        return band?.Flag.Position ?? ground.Position;
    }

    /// <summary>
    /// Creates the figures that march from block to block when teams have moved. The number of marching groups is limited. Movements that start
    /// outside the camera's view aren't shown.
    /// </summary>
    /// <param name="marches">For each target block, the blocks from which teams have moved there.</param>
    /// <param name="isPlayer">Whether the teams belong to the player's side.</param>
    public void UpdateMoveForces(Dictionary<int, List<int>> marches, bool isPlayer)
    {
        var most = IsBottom ? MAX_MOVE_FORCES_BOTTOM : MAX_MOVE_FORCES_TOP;
        foreach (var (to, origins) in marches)
        {
            foreach (var origin in origins)
            {
                if (Map.GetBlockById(origin) is not { } from || Map.GetBlockById(to) is not { } end)
                    continue;

                // Figures march more slowly than the teams that they represent. Some figures may therefore still be marching to the origin block when
                // all teams have already left this block. Remove these figures.
                if (War.GetBlockState(origin) is { TeamNumber: 0 } && MarchTo(from, moving) is { } late)
                    Disband(late, moving);
                var state = War.BlockStates[to];
                if (moving.Count + ownWaiting.Count + (isPlayer ? 0 : enemyWaiting.Count) >= most || !HasStrangers(state) || !camera.Seeable(from.Position))
                    continue;
                var band = factory.CreateForce(new ForceFigures(WorldWarSceneForceModel.MODEL_1, KindOn(state), IsBottom), state.Occupied, from);
                band.GoTo(end);
                band.Enabled = false;
                (isPlayer ? ownWaiting : enemyWaiting).Add(band);
            }
        }

        while (moving.Count + ownWaiting.Count >= most && enemyWaiting is [.., var dropped])
            Disband(dropped, enemyWaiting);
    }

    public void ReleaseMarch()
    {
        if ((ownWaiting.Count > 0 ? ownWaiting : enemyWaiting) is not [var band, ..] waiting)
            return;
        waiting.RemoveAt(0);
        moving.Add(band);
        band.Enabled = true;
    }

    public void Arrive(WorldWarSceneForce band) => Disband(band, moving);

    /// <summary>
    /// Returns whether any teams except the player's own are on this hexagon of the map. The player's own teams are shown by <see cref="OwnForces"/>.
    /// </summary>
    private static bool HasStrangers(WorldWarSceneBlockState block)
    {
        var strangers = block.TeamNumber;
        foreach (var own in War.MyForces.Values)
            strangers -= own.CurrentBlock == block.BlockId && !own.IsBeaten ? 1 : 0;
        return strangers > 0 && block.Occupied != WorldWarSceneForceType.FORCE_NONE;
    }

    /// <summary>Returns the kind of the soldiers on a block; INVALID if there are several kinds.</summary>
    private static SoldierType KindOn(WorldWarSceneBlockState block)
    {
        var kind = block.blockAgents is [var first, ..] ? first.SoldierType : SoldierType.INVALID;
        foreach (var agent in block.blockAgents)
        {
            if (agent.SoldierType != kind)
                return SoldierType.INVALID;
        }

        return kind;
    }

    private WorldWarSceneForce? BandTo(WorldWarSceneBlock block) => MarchTo(block, moving) ?? MarchTo(block, ownWaiting) ?? MarchTo(block, enemyWaiting);

    private static WorldWarSceneForce? MarchTo(WorldWarSceneBlock block, List<WorldWarSceneForce> bands)
    {
        foreach (var band in bands)
        {
            if (band.TargetBlock == block)
                return band;
        }

        return null;
    }

    private void EndMarchesTo(WorldWarSceneBlock block)
    {
        foreach (var bands in new[] { moving, ownWaiting, enemyWaiting })
        {
            while (MarchTo(block, bands) is { } band)
                Disband(band, bands);
        }
    }

    private void Disband(WorldWarSceneForce band, List<WorldWarSceneForce> from)
    {
        if (!from.Remove(band))
            return;
        band.Enabled = true;
        factory.RecycleForce(band);
        UpdateBlockForce(band.TargetBlock.BlockId);
    }
}
