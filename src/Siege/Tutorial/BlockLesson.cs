namespace Hufu.SiegeField;

/// <summary>
/// A step about the first building of a kind and side. A map without one has nothing to teach here. Once a force is selected, the whole way
/// from it to the building is in sight.
/// </summary>
public abstract class BlockLesson : SiegeLesson
{
    private const float PartOfWay = 0.62f;

    /// <summary>On the screen, as is each step of its way.</summary>
    private static readonly Vector2 forceSize = new(100, 100);

    public WorldWarSceneBuildingType BuildingType { get; set; }

    public WorldWarSceneForceType ForceType { get; set; }

    protected override bool SpeaksAtOnce => false;

    /// <summary>The building that it shows.</summary>
    protected virtual WorldWarSceneBlock? Goal => Map.Blocks.FirstOrDefault(IsMeant);

    protected override IEnumerator<Wait> Guide()
    {
        if (Goal is not { } block)
            yield break;
        if (Field.MySelectedForce is { Flag.Position: var start })
        {
            yield return FlyTo(Vector3.Lerp(start, block.Position, PartOfWay));
            var force = Step(start);
            Controller.DialogObject.StayClearOf(force, Field.Path.Aggregate(force, static (way, step) => way.Union(Step(step.Position))));
        }
        else
        {
            yield return FlyTo(block.Position);
        }

        Ring(block, isToTap: false);
        yield return Teach(block);
    }

    /// <summary>The lines are read; or the player does what they ask for.</summary>
    protected virtual Wait Teach(WorldWarSceneBlock block) => Speak();

    /// <summary>Until he has tapped a building of that kind while a force of his is selected. He may do so while the lines are spoken.</summary>
    protected Wait Tapped(WorldWarSceneBlock shown, Func<WorldWarSceneBlock, bool> use) => Wait.For(Tapping(shown, use));

    private static Rect Step(Vector3 place) => Rect.Around(PlaceOf(place).AsVector2(), forceSize);

    private bool IsMeant(WorldWarSceneBlock block) => block.BuildingType == BuildingType && block.BuildingTypeForce == ForceType;

    private IEnumerator<Wait> Tapping(WorldWarSceneBlock shown, Func<WorldWarSceneBlock, bool> use)
    {
        Say();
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
            if (Field.MySelectedForce != null && BlockAt(touch) is { } block && IsMeant(block))
                isDone |= use(block);
        }
    }
}
