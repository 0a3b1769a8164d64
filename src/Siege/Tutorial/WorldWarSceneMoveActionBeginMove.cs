namespace Hufu.SiegeField;

/// <summary>A second tap on the building sends the force along the way that was drawn.</summary>
public sealed class WorldWarSceneMoveActionBeginMove : BlockLesson
{
    /// <summary>The player may have named another than the one that he was shown.</summary>
    protected override WorldWarSceneBlock? Goal => Field.Path.LastOrDefault() ?? base.Goal;

    protected override Wait Teach(WorldWarSceneBlock block) => Tapped(block, static _ =>
    {
        Field.SendAlongRoute();
        Field.FocusOnMySelected();
        return true;
    });
}
