namespace Hufu.SiegeField;

/// <summary>The player taps a building to draw their force's route to it.</summary>
public sealed class WorldWarSceneMoveActionSelectStronghold : BlockLesson
{
    protected override IEnumerator<Wait> After(WorldWarSceneBlock block)
    {
        yield return Tapped(block, static target => Field.RouteTo(target));
    }
}
