namespace Hufu.SiegeField;

/// <summary>The player draws the way of his force to a building by tapping that.</summary>
public sealed class WorldWarSceneMoveActionSelectStronghold : BlockLesson
{
    /// <summary>The force is no longer selected.</summary>
    public override bool GoBack()
    {
        if (base.GoBack())
            return true;
        Field.UnSelectMyForce();
        IsTakenBack = true;
        return true;
    }

    protected override Wait Teach(WorldWarSceneBlock block) => Tapped(block, static target => Field.PlanRouteTo(target));
}
