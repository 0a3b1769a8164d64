namespace Hufu.SiegeField;

/// <summary>A second tap on the building sends the force along the way that was drawn. As on any field, a tap on another draws the way there first.</summary>
public sealed class WorldWarSceneMoveActionBeginMove : BlockLesson
{
    /// <summary>The player may have named another than the one that he was shown.</summary>
    protected override WorldWarSceneBlock? Goal => Field.Path.LastOrDefault();

    protected override Wait Teach(WorldWarSceneBlock block) => Tapped(block, target =>
    {
        if (target == Goal)
        {
            Field.SendAlongRoute();
            Field.FocusOnMySelected();
            return true;
        }

        if (Field.PlanRouteTo(target))
            Ring(target, isToTap: true);
        return false;
    });
}
