namespace Hufu.SiegeField;

/// <summary>Everybody's forces but the player's: one garrison for all who stand on a block, and small bands that march between them.</summary>
internal sealed class Garrisons(WorldWarSceneForceFactory factory, WorldWarSceneCameraController camera)
{
    private const int MAX_MOVE_FORCES_TOP = 30;
    private const int MAX_MOVE_FORCES_BOTTOM = 3;

    private readonly List<WorldWarSceneForce> moving = [];

    /// <summary>Marches set out one in a frame, those of the player's side first.</summary>
    private readonly List<WorldWarSceneForce> ownWaiting = [], enemyWaiting = [];

    public Dictionary<int, WorldWarSceneForce> Standing { get; } = [];

    public IReadOnlyList<WorldWarSceneForce> Moving => moving;

    private bool IsBottom => camera.Level <= 0;

    /// <summary>
    /// Puts up all garrisons as the present view has them; who stood there for the other view goes only then, and marches are over. From
    /// near, those out of sight follow in one go: nobody sees them come.
    /// </summary>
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

    /// <summary>Gives a block the garrison that its state asks for. One that a band is marching to gets it when the band is there.</summary>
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

    /// <summary>The middle of a block, or the band that marches there while nobody stands on it.</summary>
    public Vector3 PlaceOn(int block)
    {
        var ground = Map.GetBlockById(block)!;
        var band = Standing.ContainsKey(block) ? null : BandTo(ground);
        return band?.Flag.Position ?? ground.Position;
    }

    /// <param name="marches">Each block that was marched to, with those that were left for it.</param>
    public void UpdateMoveForces(Dictionary<int, List<int>> marches, bool isPlayer)
    {
        var most = IsBottom ? MAX_MOVE_FORCES_BOTTOM : MAX_MOVE_FORCES_TOP;
        foreach (var (to, origins) in marches)
        {
            foreach (var origin in origins)
            {
                if (Map.GetBlockById(origin) is not { } from || Map.GetBlockById(to) is not { } end)
                    continue;

                // Who marches on has not waited for his band to catch up.
                if (War.GetBlockState(origin) is { TeamNumber: 0 } && MarchTo(from, moving) is { } late)
                    Arrive(late);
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

    /// <summary>The player's own forces have models of their own.</summary>
    private static bool HasStrangers(WorldWarSceneBlockState block)
    {
        var strangers = block.TeamNumber;
        foreach (var own in War.MyForces.Values)
            strangers -= own.CurrentBlock == block.BlockId && !own.IsBeaten ? 1 : 0;
        return strangers > 0 && block.Occupied != WorldWarSceneForceType.FORCE_NONE;
    }

    /// <summary>The kind of all who stand there, unless they differ.</summary>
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
