/*
 * Recycled forces wait, inactive, in one stack per look, and CreateForce builds a new force only
 * if the matching stack is missing or empty.
 */
namespace Hufu.SiegeField;

/// <summary>Creates forces on the field. It reuses the figures of forces that are no longer needed.</summary>
internal sealed class WorldWarSceneForceFactory(Node parent)
{
    private readonly Dictionary<ForceFigures, Stack<WorldWarSceneForce>> pools = [];

    public WorldWarSceneForce CreateForce(ForceFigures look, WorldWarSceneForceType side, WorldWarSceneBlock block)
    {
        if (!pools.TryGetValue(look, out var pool) || !pool.TryPop(out var force))
        {
            force = new Node("Force", parent).Add<WorldWarSceneForce>();
            // Reused forces skip this step, so they must come from a stack with the same look.
            force.InitSoldiers(look);
        }

        force.Node.Active = true;
        force.Force = side;
        force.Init(block);
        return force;
    }

    /// <summary>
    /// Call this once per created force: a second push would let two later CreateForce calls return
    /// the same object.
    /// </summary>
    public void RecycleForce(WorldWarSceneForce force)
    {
        force.Node.Active = false;
        if (!pools.TryGetValue(force.Look, out var pool))
            pools[force.Look] = pool = [];
        pool.Push(force);
    }
}
