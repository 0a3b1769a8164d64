using Hufu.Game.Net;

namespace Hufu.SiegeField;

/// <content>What the player selects, and the orders that he gives. Their effect shows only in later statuses.</content>
public sealed partial class WorldWarSceneController
{
    /// <summary>So long after an order a status may still tell of the route before it.</summary>
    private const double SecondsUntilConfirmed = 1.5;

    private SelectionMarks marks;
    private double confirmedAt;

    /// <summary>The player has moved the view himself since he selected the force or sent it.</summary>
    private bool looksElsewhere;

    /// <summary>The drawn route waits for the player's word.</summary>
    private bool isPlanned;

    public WorldWarSceneForce? MySelectedForce { get; private set; }

    public WorldWarSceneBlock? SelectedBlock { get; private set; }

    /// <summary>The route of the selected force, without the block that it stands on.</summary>
    public IReadOnlyList<WorldWarSceneBlock> Path => Route.Blocks;

    /// <summary>The state that is shown for the selected force.</summary>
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

    /// <summary>The last touch was a drag over the field, whatever lay over it.</summary>
    internal bool IsTouchSpent => touch.IsSpent;

    /// <summary>A finger that comes down on the selected force will paint its route.</summary>
    internal bool IsWaitingForDrawBlock { get; private set; }

    public bool IsPainting { get; private set; }

    /// <summary>The next block that is tapped is where the selected force goes.</summary>
    internal bool IsWaitingForSelectBlock { get; private set; }

    /// <summary>
    /// The view goes along with the selected force on its march, until the player looks elsewhere. While he chooses a route it rests, or the
    /// ground and the buttons would slip away below his finger.
    /// </summary>
    internal Vector3? FollowedPlace => MySelectedForce is { IsMoving: true } force && !looksElsewhere && !IsChoosingRoute ? force.Flag.Position : null;

    /// <summary>The player is about to say where the selected force goes.</summary>
    private bool IsChoosingRoute => isPlanned || IsPainting || IsWaitingForSelectBlock;

    private bool IsPlanning => IsChoosingRoute || Time.Now < confirmedAt;

    /// <param name="init">Its page of orders stays closed.</param>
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

    /// <summary>Takes the orders of the selected force off the screen, and selects none.</summary>
    internal void CloseOrders()
    {
        Menus.hidePage(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION);
        UnSelectMyForce();
    }

    /// <summary>Glides to a block. There its page opens, unless the caller has something else to do.</summary>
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

    /// <summary>Neither a route is drawn any more, nor a target picked.</summary>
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

    /// <param name="needSelect">The player is asked first.</param>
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

        // The page may still be up from the choice of a target, and must learn of this one.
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

        // A force that was marching may have taken the first steps of the route meanwhile.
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

    /// <summary>Ground that doesn't bear the selected force takes no touch.</summary>
    public bool IsPickable(WorldWarSceneBlock block) =>
        MySelectedForce?.Record is not { } record || Util.CanWalkOn(record.AgentSoldierType, block.TerrainType, WorldWarSceneBuildingType.NONE);

    /// <summary>The player wants to see the selected force again.</summary>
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

    /// <summary>Puts the shortest route to a block in the place of the drawn one. False, and no change, when there is none.</summary>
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

    /// <summary>Draws the route that the server has for the selected force.</summary>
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

        // The page may still be up from another block.
        Menus.hidePage(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION, isTransition: false);
        Door.Open(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION, block.BlockId);
    }

    private void RefreshMarker(WorldWarSceneForce? force)
    {
        if (force?.Record is { } record)
            BlockPanel.Refresh(record.CurrentBlock);
    }

    /// <summary>After a change of the view the selected force has another model.</summary>
    private void KeepSelection()
    {
        if (MySelectedForce is not { } before)
            return;
        MySelectedForce = MyForces[before.UID];
        before.Flag.Active = false;
        MySelectedForce.Flag.Active = true;
    }

    /// <summary>What the selected force has walked or given up is taken off its route. An order that came another way is drawn.</summary>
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

    /// <summary>The selected force has moved on while its route is drawn or waits for a yes. From its new block it joins what the player has drawn.</summary>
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
