namespace Hufu.Pages.Siege;

/// <summary>Asks whether the force shall march the route that was drawn; a tap on its end is a yes too, and one elsewhere another order. Without a route it asks where to.</summary>
public sealed class WorldWarSceneCountDownUI : PopupPage
{
    private const float Lift = 20;

    /// <summary>How far from the middle the buttons may stand, to be whole and clear of the head and the foot of the screen.</summary>
    private static readonly Vector3 room = new(700, 300, 0);

    public FieldGround Mask;
    public Button MoveBtn;
    public Button CancelBtn;
    public Button CancelTipBtn;
    public Node MoveTip;
    public Node InfoRoot;

    private ShowTargetEventArgs Target => (ShowTargetEventArgs)InitialData!;

    protected override void _init_()
    {
        LeaveBy(CancelBtn.Node, CancelTipBtn.Node);
        Mask.Missed = Leave;
        MoveBtn.Click.Set(() =>
        {
            if (SelectedForce?.UID == Target.AgentId && Field.Path.Count > 0)
                Field.StartMoveSelectedForce();
        });
    }

    protected override void _prepare_()
    {
        Mask.Node.Active = Target.Block != null;
        InfoRoot.Active = Target.Block != null;
        MoveTip.Active = Target.Block == null;
    }

    /// <summary>The view follows a force that is still on its old march.</summary>
    protected override void OnLateUpdate()
    {
        if (!IsShowed || !HasField || Target.Block is not { } block)
            return;
        InfoRoot.StandOver(block.Position, Lift);
        InfoRoot.LocalPosition = Vector3.Clamp(InfoRoot.LocalPosition, -room, room);
    }

    protected override void Leave() => Field.SelectMyForce(Target.AgentId, init: true);
}
