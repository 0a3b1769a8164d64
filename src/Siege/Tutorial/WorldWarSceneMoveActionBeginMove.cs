namespace Hufu.SiegeField;

/// <summary>The player taps the building a second time, which sends the force along the drawn route.</summary>
public sealed class WorldWarSceneMoveActionBeginMove : BlockLesson
{
    public WorldWarSceneMoveActionBeginMove() => Speed = 500;

    protected override IEnumerator<Wait> After(WorldWarSceneBlock block)
    {
        yield return Tapped(block, static _ =>
        {
            Field.FakeServer?.ReqMyAgentMove([.. Field.Path.Select(static step => step.BlockId)]);
            Field.FocusOnMySelected();
            return true;
        });
    }
}
