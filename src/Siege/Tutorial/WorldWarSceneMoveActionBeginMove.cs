namespace Hufu.SiegeField;

/// <summary>A second tap on the building sends the force along the way that was drawn.</summary>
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
