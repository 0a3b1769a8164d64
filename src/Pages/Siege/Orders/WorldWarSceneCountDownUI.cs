namespace Hufu.Pages.Siege;

/// <summary>Asks whether the force shall march the route that was drawn; without a route it asks where to.</summary>
public sealed class WorldWarSceneCountDownUI : PopupPage
{
    /// <summary>However far from the middle the target lies, the buttons stand as if it were no farther. So they are whole.</summary>
    private static readonly Vector3 room = new(700, 280, 0);

    /// <summary>What both buttons take, and where they may stand: beside the target's pin, below its name, or to a side of it.</summary>
    private static readonly Vector2 size = new(480, 66);
    private static readonly Vector3[] ways = [new(0, 50, 0), new(0, -90, 0), new(-320, 0, 0), new(320, 0, 0)];

    public FieldGround Mask;
    public Button MoveBtn;
    public Button CancelBtn;
    public Button CancelTipBtn;
    public Node MoveTip;
    public Node InfoRoot;

    private int way;

    private ShowTargetEventArgs Target => (ShowTargetEventArgs)InitialData!;

    protected override void _init_()
    {
        LeaveBy(CancelBtn.Node, CancelTipBtn.Node);
        Mask.Tapped = Leave;
        MoveBtn.Click.Set(() =>
        {
            if (SelectedForce?.UID == Target.AgentId && Field.Path.Count > 0)
                Field.StartMoveSelectedForce();
        });
    }

    protected override void _prepare_()
    {
        way = 0;
        Mask.Node.Active = Target.Block != null;
        InfoRoot.Active = Target.Block != null;
        MoveTip.Active = Target.Block == null;
    }

    /// <summary>The player may look around before he answers.</summary>
    protected override void OnLateUpdate()
    {
        if (!IsShowed || !HasField || Target.Block is not { } block)
            return;
        InfoRoot.StandOver(block.Position);
        way = InfoRoot.StandClear(size, Vector3.Clamp(InfoRoot.LocalPosition, -room, room), ways, way);
    }

    protected override void Leave() => Field.SelectMyForce(Target.AgentId, init: true);
}
