namespace Hufu.SiegeField;

/// <summary>
/// A step of the tutorial that explains a building on the field. <see cref="BuildingType"/> and <see cref="ForceType"/> select the building. If there
/// is none, the step ends immediately.
/// </summary>
public abstract class BlockLesson : SiegeLesson
{
    /// <summary>Size of a block on the screen.</summary>
    private static readonly Vector2 blockSize = new(100, 100);

    public WorldWarSceneBuildingType BuildingType { get; set; }

    public WorldWarSceneForceType ForceType { get; set; }

    /// <summary>Speed at which the camera moves to the building, in units of the field per second.</summary>
    public float Speed { get; set; } = 200;

    protected override bool SpeaksAtOnce => false;

    protected override IEnumerator<Wait> Guide()
    {
        if (Map.Blocks.FirstOrDefault(IsMeant) is not { } block)
            yield break;
        yield return Wait.For(Gliding(block.Position));
        Controller.DialogObject.StayClearOf(Around(block), Field.Path.Aggregate(Around(block), static (way, step) => way.Union(Around(step))));
        Ring(block, isToTap: false);
        yield return Speak();
        yield return Wait.For(After(block));
    }

    /// <summary>Runs when the player has read the explanation. Subclasses can wait here until the player has done something.</summary>
    protected virtual IEnumerator<Wait> After(WorldWarSceneBlock block)
    {
        yield break;
    }

    /// <summary>
    /// Waits until the player taps a building of the kind that this lesson explains. Taps only count while one of the player's forces is selected.
    /// </summary>
    /// <param name="shown">The block that is marked with a ring.</param>
    /// <param name="use">Called for each tap that counts. Receives the building's block. The waiting ends when this function returns true.</param>
    protected Wait Tapped(WorldWarSceneBlock shown, Func<WorldWarSceneBlock, bool> use) => Wait.For(Tapping(shown, use));

    private static Rect Around(WorldWarSceneBlock block) => Rect.Around(PlaceOf(block.Position).AsVector2(), blockSize);

    private bool IsMeant(WorldWarSceneBlock block) => block.BuildingType == BuildingType && block.BuildingTypeForce == ForceType;

    private IEnumerator<Wait> Gliding(Vector3 goal)
    {
        yield return Wait.Until(static () => Field is { IsLoadingDone: true, CameraController.IsTweening: false });
        var view = Field.CameraController;
        var start = view.Focus;
        var flight = Tween.Value(0, 1, Vector3.Distance(start, goal) / Speed, share => view.FocusOnPosition(Vector3.Lerp(start, goal, share)), Node).Ease(Easing.InOutCubic);
        yield return Wait.Until(() => flight.IsDone);
    }

    private IEnumerator<Wait> Tapping(WorldWarSceneBlock shown, Func<WorldWarSceneBlock, bool> use)
    {
        Ring(shown, isToTap: true);
        var isDone = false;
        Gestures.All.TouchUp += Take;
        try
        {
            IsPatient = true;
            yield return Wait.Until(() => isDone);
        }
        finally
        {
            Gestures.All.TouchUp -= Take;
        }

        void Take(Gesture touch)
        {
            if (Field is { MySelectedForce: not null, CameraController: var camera } && camera.BlockUnder(touch.Position) is { } block && IsMeant(block))
                isDone |= use(block);
        }
    }
}
