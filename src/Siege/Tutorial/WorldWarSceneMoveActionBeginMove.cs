namespace Hufu.SiegeField;

/// <summary>Asks the player to tap the building at the end of the route. The force then marches there.</summary>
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
