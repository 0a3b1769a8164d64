using Hufu.Game.Net;

namespace Hufu.SiegeField;

/// <content>The player's selection and orders. Their effects only show in later status updates.</content>
public sealed partial class WorldWarSceneController
{
    /// <summary>Seconds after an order during which status updates may still contain the previous route.</summary>
    private const double SecondsUntilConfirmed = 1.5;

    private SelectionMarks marks;
    private double confirmedAt;

    /// <summary>True if the player has moved the view since selecting the force or giving it an order.</summary>
    private bool looksElsewhere;

    /// <summary>Whether the drawn route waits for the player's confirmation.</summary>
    private bool isPlanned;

    public WorldWarSceneForce? MySelectedForce { get; private set; }

    public WorldWarSceneBlock? SelectedBlock { get; private set; }

    /// <summary>The route of the selected force, without the block where it is.</summary>
    public IReadOnlyList<WorldWarSceneBlock> Path => Route.Blocks;

    /// <summary>The state that is displayed for the selected force.</summary>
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

    /// <summary>Whether the last touch was a drag over the field, even if it began on a page above it.</summary>
    internal bool IsTouchSpent => touch.IsSpent;

    /// <summary>Whether a touch on the selected force starts drawing its route.</summary>
    internal bool IsWaitingForDrawBlock { get; private set; }

    public bool IsPainting { get; private set; }

    /// <summary>Whether the next tapped block becomes the target of the selected force.</summary>
    internal bool IsWaitingForSelectBlock { get; private set; }

    /// <summary>
    /// The position of the selected force while the camera follows its march. Null once the player has moved the view, and while the player chooses a
    /// route, because the ground and the buttons would otherwise move away under their finger.
    /// </summary>
    internal Vector3? FollowedPlace => MySelectedForce is { IsMoving: true } force && !looksElsewhere && !IsChoosingRoute ? force.Flag.Position : null;

    /// <summary>Whether the player is choosing where the selected force goes.</summary>
    private bool IsChoosingRoute => isPlanned || IsPainting || IsWaitingForSelectBlock;

    private bool IsPlanning => IsChoosingRoute || Time.Now < confirmedAt;

    /// <param name="init">Whether the page with the force's orders stays closed.</param>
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

    /// <summary>Moves the camera to a block. Then opens the page of the block, or calls <paramref name="arrived"/> instead if it is given.</summary>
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

    /// <summary>Ends the drawing of a route and the choice of a target.</summary>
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

    /// <param name="needSelect">Whether the player has to confirm the route first.</param>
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

        // The page may still be open from choosing the target. It has to be opened again to receive the route.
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

        // A force that was already marching may have taken the first steps of the route in the meantime.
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

    /// <summary>Returns whether a block can be tapped. Ground that the selected force can't enter doesn't react.</summary>
    public bool IsPickable(WorldWarSceneBlock block) =>
        MySelectedForce?.Record is not { } record || Util.CanWalkOn(record.AgentSoldierType, block.TerrainType, WorldWarSceneBuildingType.NONE);

    /// <summary>Makes the camera follow the selected force again.</summary>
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

    /// <summary>Replaces the drawn route with the shortest route to a block. If there is none, changes nothing and returns false.</summary>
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

    /// <summary>Shows the route that the server has for the selected force.</summary>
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

        // The page may still be open for another block.
        Menus.hidePage(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION, isTransition: false);
        Door.Open(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION, block.BlockId);
    }

    private void RefreshMarker(WorldWarSceneForce? force)
    {
        if (force?.Record is { } record)
            BlockPanel.Refresh(record.CurrentBlock);
    }

    /// <summary>Keeps the force selected after a change of the view, in which it has another model.</summary>
    private void KeepSelection()
    {
        if (MySelectedForce is not { } before)
            return;
        MySelectedForce = MyForces[before.UID];
        before.Flag.Active = false;
        MySelectedForce.Flag.Active = true;
    }

    /// <summary>
    /// Removes the blocks from the route that the selected force has passed or given up. If the order was given elsewhere, its route is drawn.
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
    /// Handles a selected force that moves on while its route is being drawn or waits for confirmation. A connection from its new block to the drawn
    /// route is added.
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
