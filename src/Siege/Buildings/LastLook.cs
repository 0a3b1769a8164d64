using NetMsg;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;
using Side = Hufu.Game.Sieges.WorldWarSceneForceType;

namespace Hufu.SiegeField;

/// <summary>The last look at a siege before its result is told: when a base has fallen, the camera goes there, and the player sees it collapse.</summary>
public static class LastLook
{
    private const float SecondsToWatch = 2.8f;

    /// <summary>The status that tells of the fall comes on another way than the notice of the end.</summary>
    private const float MostSecondsToWait = 1.5f;

    public static IEnumerator<Wait> Take()
    {
        // The siege has its notice when all have heard it.
        yield return Wait.Frame;
        if (FindFallen() is not { } fallen)
            yield break;
        var field = WorldWarSceneController.Instance!;
        var camera = field.CameraController;
        field.CloseOrders();
        yield return Wait.Until(IsAtRest);
        if (!camera.IsDestroyed)
            camera.LookClosely(fallen.Node.Position);
        yield return Wait.Until(IsAtRest);
        var latest = Time.RealNow + MostSecondsToWait;
        yield return Wait.Until(() => fallen.IsRuined || Time.RealNow > latest);
        yield return Wait.Seconds(SecondsToWatch);

        // The link may break meanwhile, and the field is gone.
        bool IsAtRest() => camera.IsDestroyed || !camera.IsTweening;
    }

    /// <summary>The base of the side that has lost. Null when only its time has run out.</summary>
    private static WorldWarSceneBuilding? FindFallen()
    {
        var (loser, health) = War.End switch
        {
            { Result: WorldWarResult.Force1Win } end => (Side.FORCE_2, end.Force2BaseHealth),
            { Result: WorldWarResult.Force2Win } end => (Side.FORCE_1, end.Force1BaseHealth),
            _ => (Side.FORCE_NONE, 0u),
        };
        return health == 0
            ? WorldWarSceneController.Instance?.Buildings.Values.FirstOrDefault(building => building.BuildingType == Kind.BASE && building.ForceType == loser)
            : null;
    }
}
