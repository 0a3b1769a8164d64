using Guide = Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.SiegeField;

/// <summary>
/// Handles touches on the field of a siege. A tap selects a force (a group of troops) or a hexagon of the map, or sets the target of a route. A swipe
/// moves the camera or draws a route. Two fingers or the mouse wheel switch between the view from above and the close-up view.
/// </summary>
internal sealed class SiegeTouch(WorldWarSceneController field)
{
    private const int AnyBlock = -1;
    private const string NoWay = "LOC_ERROR_CODE_InvalidBlock";

    private bool takesSwipes = true;

    /// <summary>Whether the current or last touch has moved the camera or drawn a route. It then doesn't count as a tap.</summary>
    public bool IsSpent { get; private set; }

    public void Follow(Following on)
    {
        Gestures.All.TouchStart += On_TouchStart;
        Gestures.All.Swipe += onSwipe;
        Gestures.All.TouchUp += On_TouchUp;
        Gestures.All.PinchOut += GoNearer;
        Gestures.All.PinchIn += GoFarther;
        on.AtEnd(() =>
        {
            Gestures.All.TouchStart -= On_TouchStart;
            Gestures.All.Swipe -= onSwipe;
            Gestures.All.TouchUp -= On_TouchUp;
            Gestures.All.PinchOut -= GoNearer;
            Gestures.All.PinchIn -= GoFarther;
        });
        on.Hear(Const.UIEvents.EVENT_WORLD_WAR_SCENE_OPEN_SWIPE, () => takesSwipes = true);
        on.Hear(Const.UIEvents.EVENT_WORLD_WAR_SCENE_HIDE_SWIPE, () => takesSwipes = false);
    }

    private static bool IsOnField(Gesture touch) => touch.StartWidget == null || touch.StartWidget.Get<FieldGround>() != null;

    private static bool IsBarred(WorldWarSceneBlock block) => WorldWarSceneController.IsBuildingBarrier(BuildingOn(block.BlockId));

    private WorldWarSceneBlock? Pick(Vector2 point) => Pick(point, field.CameraController.BlockUnder);

    /// <summary>
    /// Returns the block under the finger while the player draws a route. Soldiers and buildings in front of the ground are ignored.
    /// </summary>
    private WorldWarSceneBlock? PickGround(Vector2 point) => Pick(point, field.CameraController.GroundUnder);

    private WorldWarSceneBlock? Pick(Vector2 point, Func<Vector2, WorldWarSceneBlock?> find) =>
        field is { IsLoadingDone: true, CameraController.MainCamera.Enabled: true } && find(point) is { } block && field.IsPickable(block) ? block : null;

    private void GoNearer(Gesture pinch)
    {
        if (CanZoom(pinch) && IsSeenFromAbove())
            field.CameraController.Tween(pinch.Position);
    }

    private void GoFarther(Gesture pinch)
    {
        if (CanZoom(pinch) && !IsSeenFromAbove())
            field.CameraController.Tween(pinch.Position);
    }

    private bool CanZoom(Gesture pinch) => takesSwipes && IsOnField(pinch) && field.IsLoadingDone;

    private bool IsSeenFromAbove() => field.CameraController.Level > 0;

    private void On_TouchStart(Gesture gesture)
    {
        IsSpent = false;
        if (field is { IsWaitingForDrawBlock: true, MySelectedForce: { } force } && IsOnField(gesture) && PickGround(gesture.Position) is { } block
            && (block == force.CurrentBlock || block == force.TargetBlock))
        {
            IsSpent = true;
            field.BeginPainting();
        }
    }

    private void onSwipe(Gesture gesture)
    {
        if (!takesSwipes)
            return;
        if (field.IsPainting)
        {
            // A fast finger can cross several blocks between two frames, so check all points on its way.
            const float step = 20;
            for (var back = (int)(gesture.DeltaPosition.Length() / step); back >= 0; back--)
                PaintOver(PickGround(gesture.Position - Vector2.Normalize(gesture.DeltaPosition) * back * step));
        }
        else
        {
            IsSpent = true;
            if (IsOnField(gesture))
                field.LookAround(gesture);
        }
    }

    /// <summary>
    /// Updates the drawn route when the finger reaches a block. Adds the block if the force can go there from the end of the route. If the block is
    /// already part of the route, removes the blocks after it.
    /// </summary>
    private void PaintOver(WorldWarSceneBlock? block)
    {
        if (block == null || field.MySelectedForce is not { Record: { } record } force)
            return;
        var route = field.Route;
        if (block == force.TargetBlock)
            route.CutTo(0);
        else if (route.Holds(block))
            route.CutTo(route.Blocks.IndexOf(block) + 1);
        else if (!IsBarred(block) && block.Bears(record.AgentSoldierType) && Map.AreNeighbours(route.Blocks is [.., var last] ? last : force.TargetBlock, block))
            field.AddBlockToPath(block);
        field.BlockPanel.StartToMove.MoveTo(route.Blocks is [.., var end] ? end : force.TargetBlock);
    }

    private void On_TouchUp(Gesture gesture)
    {
        if (field.IsPainting)
        {
            if (field.Path.Count > 0)
                field.CountDownMoveSelectedForce(needSelect: !field.IsWaitingForSelectBlock);
            else if (field.MySelectedForce is { } force)
                field.SelectMyForce(force.UID, init: true);
        }
        else if (gesture.BeganOnWidget)
        {
            // The touch began on a page, so it usually isn't meant for the map. But the tutorial's page covers the whole screen, even when the
            // tutorial wants the player to tap a block of the map. So ask the tutorial for the id of this block. If the tutorial doesn't set an id,
            // ignore the touch.
            var allowed = new Const.WorldWarSelectBlockArgs { BlockId = AnyBlock };
            Guiding.Tell(Guide.WORLD_WAR, Guide.EVENT_GET_WORLD_WAR_CURRENT_SELECT_BLOCK, allowed);
            if (allowed.BlockId >= 0)
                CheckTouchUpOperation(gesture.Position, allowed.BlockId);
        }
        else if (!IsSpent)
        {
            CheckTouchUpOperation(gesture.Position, AnyBlock);
        }
    }

    private void CheckTouchUpOperation(Vector2 position, int allowed)
    {
        var block = Pick(position);
        if (allowed > 0 && block?.BlockId != allowed)
            return;
        if (field.IsWaitingForSelectBlock)
        {
            if (block == null || !field.RouteTo(block))
            {
                Tip.Say(NoWay);
                return;
            }

            Guiding.Tell(Guide.WORLD_WAR, Guide.EVENT_CLICK_WORLD_WAR_BLOCK_MOVE);
            field.CountDownMoveSelectedForce(needSelect: false);
        }
        else if (block != null && OwnForceOn(block.BlockId) is { } own)
        {
            Guiding.Tell(Guide.WORLD_WAR, Guide.EVENT_CLICK_WORLD_WAR_MY_FORCE_BLOCK);
            field.SelectMyForce(own.UID, init: false);
        }
        else if (block != null && !IsBarred(block))
        {
            field.SelectBlock(block.BlockId);
        }
    }
}
