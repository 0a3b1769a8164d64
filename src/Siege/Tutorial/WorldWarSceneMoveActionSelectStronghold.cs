namespace Hufu.SiegeField;

/// <summary>The player draws the way of his force to a building by tapping that.</summary>
public sealed class WorldWarSceneMoveActionSelectStronghold : BlockLesson
{
    protected override IEnumerator<Wait> After(WorldWarSceneBlock block)
    {
        yield return Tapped(block, static target => Field.RouteTo(target));
    }
}
