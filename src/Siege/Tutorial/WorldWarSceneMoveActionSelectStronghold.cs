namespace Hufu.SiegeField;

/// <summary>The player draws the way of his force to a building by tapping that.</summary>
public sealed class WorldWarSceneMoveActionSelectStronghold : BlockLesson
{
    protected override Wait Teach(WorldWarSceneBlock block) => Tapped(block, static target => Field.PlanRouteTo(target));
}
