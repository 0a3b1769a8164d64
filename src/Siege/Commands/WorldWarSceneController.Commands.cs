using Hufu.Game.Net;

namespace Hufu.SiegeField;

/// <content>Contains what the player has selected, and sends their orders to the server. The forces only react when the server's next status updates
/// arrive.</content>
public sealed partial class WorldWarSceneController
{
    /// <summary>
    /// After an order, the route on the screen isn't updated for this many seconds. Until then, the server may still send the old route.
    /// </summary>
    private const double SecondsUntilConfirmed = 1.5;

    private SelectionMarks marks;
    private double confirmedAt;

    /// <summary>True if the player has moved the camera themselves. While this is true, the camera doesn't follow the selected force.</summary>
    private bool looksElsewhere;

    /// <summary>Whether the player has drawn a route but not yet confirmed it.</summary>
    private bool isPlanned;

    public WorldWarSceneForce? MySelectedForce { get; private set; }

    public WorldWarSceneBlock? SelectedBlock { get; private set; }

    /// <summary>The blocks of the selected force's route, without the block on which it is now.</summary>
    public IReadOnlyList<WorldWarSceneBlock> Path => Route.Blocks;

    /// <summary>
    /// What the selected force is doing, as shown to the player. Changes as soon as the player gives an order, before the server has confirmed the
    /// order.
    /// </summary>
    public WorldWarSceneForceState LocalForceState
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnLocalForceStateChanged.Raise();
        }
    }

    public Notice OnLocalForceStateChanged { get; } = new();

    internal DrawnRoute Route { get; private set; }

    /// <summary>Whether the current or last touch has moved the camera or drawn a route. Such a touch doesn't count as a tap.</summary>
    internal bool IsTouchSpent => touch.IsSpent;

    /// <summary>Whether the player can draw a route now, by touching the selected force and moving the finger.</summary>
    internal bool IsWaitingForDrawBlock { get; private set; }

    public bool IsPainting { get; private set; }

    /// <summary>Whether the player has to tap the block to which the selected force should march.</summary>
    internal bool IsWaitingForSelectBlock { get; private set; }

    /// <summary>
    /// Position of the selected force while the camera follows it; null if the camera doesn't. The camera follows a marching force until the player
    /// moves the camera or chooses a route.
    /// </summary>
    internal Vector3? FollowedPlace => MySelectedForce is { IsMoving: true } force && !looksElsewhere && !IsChoosingRoute ? force.Flag.Position : null;

    /// <summary>Whether the player is choosing where the selected force goes.</summary>
    private bool IsChoosingRoute => isPlanned || IsPainting || IsWaitingForSelectBlock;

    private bool IsPlanning => IsChoosingRoute || Time.Now < confirmedAt;

    /// <summary>Selects one of the player's forces, and points the camera at it.</summary>
    /// <param name="init">If false, also opens the page with orders for the force.</param>
    public void SelectMyForce(int uid, bool init)
    {
        var before = MySelectedForce;
        looksElsewhere = false;
        UnSelectBlock();
        InitAgentMoveParam();
        ClearPath();
        before?.Flag.Active = false;
        ShowTarget(null);
        MySelectedForce = GetMyForceByUid(uid);
        Menus.sendEvent(Const.UIEvents.EVENT_WORLD_WAR_SCENE_AGENT_SELECT, new Const.WorldWarSceneAgentSelectData(uid, isSelect: true));
        RefreshMarker(before);
        if (MySelectedForce is { Record: { } record } force)
        {
            force.Flag.Active = true;
            UpdatePath(record);
            LocalForceState = record.ForceState;
            FocusOnMySelected();
            RefreshMarker(force);
            if (!init)
                Door.Open(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION, record.CurrentBlock);
        }

        Paint.Changed();
        Menus.hidePage(Const.Menu.PAGE_WORLD_WAR_SCENE_COUNT_DOWN);
        Menus.sendEvent(Const.UIEvents.EVENT_UPDATE_WORLDWAR_SCENE_HEALTHBAR);
    }

    public void UnSelectMyForce()
    {
        if (MySelectedForce is not { } force)
            return;
        InitAgentMoveParam();
        ClearPath();
        MySelectedForce = null;
        force.Flag.Active = false;
        RefreshMarker(force);
        Paint.Changed();
        ShowTarget(null);
        Menus.hidePage(Const.Menu.PAGE_WORLD_WAR_SCENE_COUNT_DOWN);
        Menus.sendEvent(Const.UIEvents.EVENT_WORLD_WAR_SCENE_AGENT_SELECT, new Const.WorldWarSceneAgentSelectData(force.UID, isSelect: false));
        Menus.sendEvent(Const.UIEvents.EVENT_UPDATE_WORLDWAR_SCENE_HEALTHBAR);
    }

    /// <summary>Closes the page with the orders of the selected force, and deselects the force.</summary>
    internal void CloseOrders()
    {
        Menus.hidePage(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION);
        UnSelectMyForce();
    }

    /// <summary>
    /// Selects a block and moves the camera there. Then calls <paramref name="arrived"/>, or opens the page about the block if <paramref
    /// name="arrived"/> is null.
    /// </summary>
    public void SelectBlock(int blockId, Action? arrived = null)
    {
        UnSelectMyForce();
        if (Map.GetBlockById(blockId) is not { } block)
            return;
        SelectedBlock = block;
        CameraController.FocusOnPositionByTween(block.Position, arrived ?? MoveCameraToBlock);
    }

    public void UnSelectBlock()
    {
        SelectedBlock = null;
        RefreshSelectBlockState();
    }

    public void RefreshSelectBlockState() => marks.Ring(SelectedBlock);

    public void FocusOnMySelected()
    {
        if (MySelectedForce is { } force)
            CameraController.FocusOnPosition(force.Flag.Position);
    }

    public void FollowMySelected()
    {
        if (FollowedPlace is { } place)
            CameraController.FocusOnPosition(place);
    }

    /// <summary>Cancels the choice of a route: the player can no longer draw one or tap a target.</summary>
    public void InitAgentMoveParam()
    {
        IsWaitingForDrawBlock = false;
        IsWaitingForSelectBlock = false;
        IsPainting = false;
        BlockPanel.StartToMove.Hide();
    }

    public void PrepareAgentMoveDrawLine()
    {
        if (MySelectedForce is not { } force)
            return;
        if (force.Record is { } record && Map.GetBlockById(record.CurrentBlock) is { } block && (!IsWaitingForDrawBlock || force.IsMoving))
            BlockPanel.StartToMove.Show(block, LeaderOf(record));
        IsWaitingForDrawBlock = true;
    }

    public void PrepareAgentMoveSelectBlock()
    {
        Menus.hidePage(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION);
        Door.Open(Const.Menu.PAGE_WORLD_WAR_SCENE_COUNT_DOWN, new ShowTargetEventArgs());
        IsWaitingForSelectBlock = true;
    }

    /// <summary>Sends the selected force along the route that the player has chosen.</summary>
    /// <param name="needSelect">True to ask the player to confirm the route first.</param>
    public void CountDownMoveSelectedForce(bool needSelect)
    {
        if (MySelectedForce is not { } force)
            return;
        InitAgentMoveParam();
        if (Path is not [.., var end])
            return;
        var target = new ShowTargetEventArgs { AgentId = force.UID, Block = end };
        ShowTarget(target);
        if (!needSelect)
        {
            StartMoveSelectedForce();
            return;
        }

        // If this page is already open, close it first. An open page would ignore the new destination.
        Menus.hidePage(Const.Menu.PAGE_WORLD_WAR_SCENE_COUNT_DOWN, isTransition: false);
        isPlanned = true;
        Door.Open(Const.Menu.PAGE_WORLD_WAR_SCENE_COUNT_DOWN, target);
    }

    public void StartMoveSelectedForce()
    {
        if (MySelectedForce is not { } force)
            return;
        isPlanned = false;
        looksElsewhere = false;
        confirmedAt = Time.Now + SecondsUntilConfirmed;
        BlockPanel.StartToMove.Hide();
        Menus.hidePage(Const.Menu.PAGE_WORLD_WAR_SCENE_COUNT_DOWN);
        if (force.Record is not { } record || Path.Count == 0)
            return;
        if (!Menus.isPageShowed(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION))
            Door.Open(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION, record.CurrentBlock);

        // Send only the part of the route that is still ahead. The force may have marched on while the player was choosing the route.
        List<int> route = [.. Path.Select(static block => block.BlockId)];
        route.RemoveRange(0, route.IndexOf(record.CurrentBlock) + 1);
        if (FakeServer != null)
            FakeServer.ReqMyAgentMove(route);
        else
            NetHelper.reqWorldWarMove(War.WorldWarId, force.UID, route);
    }

    public void StopSelectedForce()
    {
        if (MySelectedForce is not { } force)
            return;
        ClearPath();
        ShowTarget(null);
        LocalForceState = WorldWarSceneForceState.STATE_DEFENCE;
        confirmedAt = Time.Now + SecondsUntilConfirmed;
        if (FakeServer != null)
            FakeServer.ReqMyAgentMove([]);
        else
            NetHelper.reqWorldWarDefence(War.WorldWarId, force.UID);
    }

    public void AddBlockToPath(WorldWarSceneBlock block) => Route.Add(block, MySelectedForce?.TargetBlock ?? block);

    public void ClearPath()
    {
        isPlanned = false;
        Route.CutTo(0);
    }

    /// <summary>
    /// Returns whether the player can tap a block. While a force is selected, they can't tap ground that this force can't enter, such as water.
    /// </summary>
    public bool IsPickable(WorldWarSceneBlock block) =>
        MySelectedForce?.Record is not { } record || Util.CanWalkOn(record.AgentSoldierType, block.TerrainType, WorldWarSceneBuildingType.NONE);

    /// <summary>Lets the camera follow the selected force again.</summary>
    internal void GoAlong() => looksElsewhere = false;

    internal void LookAround(Gesture swipe)
    {
        looksElsewhere = true;
        CameraController.Swipe(swipe);
    }

    internal void BeginPainting()
    {
        IsPainting = true;
        ClearPath();
        Menus.hidePage(Const.Menu.PAGE_WORLD_WAR_MY_FORCE_OPERATION);
    }

    /// <summary>
    /// Sets the route of the selected force to the shortest way to a block. If there is no way, keeps the current route and returns false.
    /// </summary>
    internal bool RouteTo(WorldWarSceneBlock end)
    {
        if (MySelectedForce?.Record is not { } record
            || PathFinder.GeneratePath(Map, record.CurrentBlock, end.BlockId, record.AgentSoldierType) is not [_, ..] route)
        {
            return false;
        }

        ClearPath();
        AddToPath(route);
        return true;
    }

    private static void ShowTarget(ShowTargetEventArgs? target) => Menus.sendEvent(Const.UIEvents.WORLD_WAR_SCENE_SHOW_TARGET, target);

    private void AddToPath(List<int> blocks)
    {
        foreach (var block in blocks.Select(Map.GetBlockById).OfType<WorldWarSceneBlock>())
            AddBlockToPath(block);
    }

    /// <summary>Shows the route and the target of a force's current march, as reported by the server.</summary>
    private void UpdatePath(WorldWarSceneMyForce record)
    {
        AddToPath(record.Path);
        if (Path is [.., var end])
            ShowTarget(new ShowTargetEventArgs { Block = end });
    }

    private void MoveCameraToBlock()
    {
        if (SelectedBlock is not { } block)
            return;
        RefreshSelectBlockState();

        // The page may still be open for another block, so close it before opening it for this one.
        Menus.hidePage(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION, isTransition: false);
        Door.Open(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION, block.BlockId);
    }

    private void RefreshMarker(WorldWarSceneForce? force)
    {
        if (force?.Record is { } record)
            BlockPanel.Refresh(record.CurrentBlock);
    }

    /// <summary>
    /// Marks the new figure of the selected force as selected. Call this after a change of the view, because each force then has a new figure.
    /// </summary>
    private void KeepSelection()
    {
        if (MySelectedForce is not { } before)
            return;
        MySelectedForce = MyForces[before.UID];
        before.Flag.Active = false;
        MySelectedForce.Flag.Active = true;
    }

    /// <summary>
    /// Updates the displayed route of the selected force. Removes the blocks that the force has already passed. If no blocks are left, shows the
    /// route that the server has sent. Does nothing while the player is choosing a new route.
    /// </summary>
    private void FollowOrderedRoute()
    {
        if (MySelectedForce is not { Record: { } record } force || IsPlanning)
            return;
        var hadRoute = Path.Count > 0;
        while (Path is [var first, ..] && !record.Path.Contains(first.BlockId) && (first.BlockId != record.CurrentBlock || first == force.CurrentBlock))
            Route.RemoveFirst();
        if (Path.Count > 0)
            return;
        if (hadRoute)
            ShowTarget(null);
        UpdatePath(record);
    }

    /// <summary>
    /// Called when forces have reached other blocks. If the player is drawing a route for one of these forces, the route now starts at the force's
    /// new block.
    /// </summary>
    private void OnWorldWarAgentBlocksChanged(List<int> agents)
    {
        if (!(IsPainting || isPlanned) || Path.Count == 0 || MySelectedForce?.Record is not { } record || !agents.Contains(record.UID))
            return;
        List<int> drawn = [.. Path.Skip(Math.Min(Route.Approach, Path.Count - 1)).Select(static block => block.BlockId)];
        List<int> way = drawn.Contains(record.CurrentBlock)
            ? [record.CurrentBlock]
            : PathFinder.GeneratePath(Map, record.CurrentBlock, drawn[0], record.AgentSoldierType);
        var joint = drawn.FindLastIndex(way.Contains);
        if (joint < 0)
            return;
        Route.CutTo(0);
        var approach = way.IndexOf(drawn[joint]);
        foreach (var block in way[..approach].Concat(drawn[joint..]))
            Route.Add(Map.GetBlockById(block)!, start: Map.GetBlockById(record.CurrentBlock)!);
        Route.Approach = approach;
    }
}
