namespace Hufu.Pages.Siege;

/// <summary>Asks whether the force shall march the route that was drawn; without a route it asks where to.</summary>
public sealed class WorldWarSceneCountDownUI : PopupPage
{
    private const float Lift = 20;

    public Node Mask;
    public Button MoveBtn;
    public Button CancelBtn;
    public Button CancelTipBtn;
    public Node MoveTip;
    public Node InfoRoot;

    private ShowTargetEventArgs Target => (ShowTargetEventArgs)InitialData!;

    protected override void _init_()
    {
        LeaveBy(Mask, CancelBtn.Node, CancelTipBtn.Node);
        MoveBtn.Click.Set(() =>
        {
            if (SelectedForce?.UID == Target.AgentId && Field.Path.Count > 0)
                Field.StartMoveSelectedForce();
        });
    }

    protected override void _prepare_()
    {
        Mask.Active = InfoRoot.Active = Target.Block != null;
        MoveTip.Active = Target.Block == null;
    }

    /// <summary>The view follows a force that is still on its old march.</summary>
    protected override void OnLateUpdate()
    {
        if (IsShowed && HasField && Target.Block is { } block)
            InfoRoot.StandOver(block.Position, Lift);
    }

    protected override void Leave() => Field.SelectMyForce(Target.AgentId, init: true);
}
