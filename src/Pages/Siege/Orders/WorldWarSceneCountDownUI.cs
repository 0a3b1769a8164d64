namespace Hufu.Pages.Siege;

/// <summary>
/// Asks the player to confirm the route that they have chosen for a force. If there is no route yet, asks the player to choose a destination.
/// </summary>
public sealed class WorldWarSceneCountDownUI : PopupPage
{
    /// <summary>
    /// Half the width and half the height of an area around the center of the screen. If the destination of a march is inside this area, the buttons
    /// that confirm or cancel the march appear next to the destination. Otherwise, the buttons appear next to the nearest point of the area, so that
    /// they don't leave the screen.
    /// </summary>
    private static readonly Vector3 room = new(700, 280, 0);

    /// <summary>
    /// Width and height of the area with the buttons that confirm or cancel a march. The buttons appear next to the march's destination, where no
    /// panel covers them. <see cref="ways"/> contains their possible positions, relative to the destination.
    /// </summary>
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

    /// <summary>Keeps the buttons that confirm or cancel a march next to its destination, even if the player moves the camera.</summary>
    protected override void OnLateUpdate()
    {
        if (!IsShowed || !HasField || Target.Block is not { } block)
            return;
        InfoRoot.StandOver(block.Position);
        way = InfoRoot.StandClear(size, Vector3.Clamp(InfoRoot.LocalPosition, -room, room), ways, way);
    }

    protected override void Leave() => Field.SelectMyForce(Target.AgentId, init: true);
}
