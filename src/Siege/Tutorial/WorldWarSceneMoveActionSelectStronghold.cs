namespace Hufu.SiegeField;

/// <summary>Asks the player to tap a building, and then shows their force's route to it.</summary>
public sealed class WorldWarSceneMoveActionSelectStronghold : BlockLesson
{
    protected override IEnumerator<Wait> After(WorldWarSceneBlock block)
    {
        yield return Tapped(block, static target => Field.RouteTo(target));
    }
}
