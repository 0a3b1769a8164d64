namespace Hufu.SiegeField;

/// <summary>Moves the camera over the field, from the player's base to the enemy's base, which the next step explains.</summary>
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
