namespace Hufu.SiegeField;

/// <summary>Moves the camera from the player's base over the field to the enemy's base.</summary>
public sealed class WorldWarSceneMoveActionIntro : SiegeLesson
{
    private const float Look = 0.5f;

    protected override IEnumerator<Wait> Guide()
    {
        IsPatient = true;
        yield return Wait.Seconds(Look);
        foreach (var side in (WorldWarSceneForceType[])[WorldWarSceneForceType.FORCE_1, WorldWarSceneForceType.FORCE_2])
        {
            if (Map.Blocks.FirstOrDefault(block => block.BuildingType == WorldWarSceneBuildingType.BASE && block.BuildingTypeForce == side) is { } home)
                yield return FlyTo(home.Position);
            yield return Wait.Seconds(Look);
        }
    }
}
