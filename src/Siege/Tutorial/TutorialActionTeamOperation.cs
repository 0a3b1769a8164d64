using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.SiegeField;

/// <summary>
/// Guides the player through the first order of a mini war. After that, the player fights without help. If they win, the tutorial continues when they
/// are back in the world.
/// </summary>
public sealed class TutorialActionTeamOperation : SiegeLesson
{
    /// <summary>Id of the hexagon on the map that the player should tap now.</summary>
    private int? allowed;

    private static int MyBlock => War.MyForces.Values.FirstOrDefault()?.CurrentBlock ?? 0;

    private static int EnemyBlock => War.BlockStates.Keys.FirstOrDefault(HasEnemies);

    private static bool IsTalking => War.NpcDialogs.Count > 0 || Menus.isPageShowed(PAGE_DIALOG);

    /// <summary>Whether a force already marches or fights. Its player has come back to the war, and doesn't need this lesson again.</summary>
    private static bool IsUnderWay => War.MyForces.Values.Any(static force =>
        force.ForceState == WorldWarSceneForceState.STATE_MOVE || Map.BlockConnection[force.CurrentBlock].Exists(HasEnemies));

    public override void Show()
    {
        allowed = null;
        TutorialSystem.Instance.OnEvent += LetThrough;
        base.Show();
    }

    public override void Hide()
    {
        TutorialSystem.Instance.OnEvent -= LetThrough;
        Menus.sendEvent(Const.UIEvents.EVENT_WORLD_WAR_SCENE_OPEN_SWIPE);
        base.Hide();
    }

    protected override IEnumerator<Wait> Guide()
    {
        IsPatient = true;
        var won = When(WORLD_WAR, EVENT_MINI_WORLD_WAR_RESULT_UI_SHOW_END);
        var lost = When(WORLD_WAR, EVENT_MINI_WORLD_WAR_LOSE_UI_SHOW_END);
        var lesson = StartTask(Command());
        yield return Wait.Until(() => won.IsPast || lost.IsPast);

        // The war is over. Stop the lesson, because it may still be waiting for the player's order.
        lesson.Stop();
        LetGo();
        EndAsking();
        Free(true);
        if (won.IsPast && TutorialSystem.Instance.Runs("TutorialMiniWarN1"))
            yield return Report();
        IsBroken = true;
    }

    private IEnumerator<Wait> Command()
    {
        var moved = When(WORLD_WAR, EVENT_CLICK_WORLD_WAR_BLOCK_MOVE);
        yield return Wait.Until(static () => !IsTalking);
        while (!moved.IsPast && !IsUnderWay)
        {
            // A talk closes the page with the orders, so begin again after it.
            var march = StartTask(March(moved));
            try
            {
                yield return Wait.Until(() => march.IsDone || IsTalking);
            }
            finally
            {
                march.Stop();
            }

            LetGo();
            EndAsking();
            yield return Wait.Until(static () => !IsTalking);
        }

        Free(true);
        Controller.HasLetGo = true;
    }

    /// <summary>Asks the player to select a force, to order it to march, and to choose the enemy.</summary>
    private IEnumerator<Wait> March(GuideMoment moved)
    {
        var chosen = When(WORLD_WAR, EVENT_CLICK_WORLD_WAR_MY_FORCE_BLOCK);
        var ordered = When(PAGE_WORLD_WAR_BLOCK_OPERATION, EVENT_WORLD_WAR_BLOCK_OPERATION_UI_SHOW_END);
        Menus.hidePage(PAGE_WORLD_WAR_BLOCK_OPERATION);
        yield return Wait.For(AskFor(static () => MyBlock, "LOC_UI_TUTORIAL_MINI_WORLD_WAR_HINT_2", () => chosen.IsPast));
        yield return ordered;
        Menus.sendEvent(Const.UIEvents.EVENT_WORLD_WAR_SCENE_HIDE_SWIPE);
        try
        {
            Hint("LOC_UI_TUTORIAL_MINI_WORLD_WAR_HINT_3");
            yield return Press(PAGE_WORLD_WAR_BLOCK_OPERATION, DATA_WORLD_WAR_BLOCK_OPERATION_UI_MOVE_BTN, EVENT_CLICK_WORLD_WAR_BLOCK_OPERATION_UI_MOVE_BTN, Light.Ring);
        }
        finally
        {
            Controller.HintObject.ShowOrHide(false);
            Menus.sendEvent(Const.UIEvents.EVENT_WORLD_WAR_SCENE_OPEN_SWIPE);
        }

        yield return Wait.For(AskFor(static () => EnemyBlock, "LOC_UI_TUTORIAL_MINI_WORLD_WAR_HINT_4", () => moved.IsPast || !Field.IsWaitingForSelectBlock));
    }

    /// <summary>Shows the player which hexagon of the map to tap.</summary>
    private IEnumerator<Wait> AskFor(Func<int> find, string hint, Func<bool> isOver)
    {
        while (!isOver())
        {
            var id = find();
            var block = Map.GetBlockById(id);
            if (block != null)
                yield return FlyTo(block.Position);
            allowed = id;
            Hint(hint);

            // Mark the hexagon until the player has done what the hint says. If the troops on the hexagon move away, leave this loop too, so that the
            // outer loop finds a new hexagon to mark.
            while (!isOver() && find() == id)
            {
                if (block != null)
                    Ring(block, isToTap: true);
                yield return Wait.Frame;
            }
        }

        EndAsking();
    }

    private void EndAsking()
    {
        allowed = null;
        Controller.HintObject.ShowOrHide(false);
        EndRing();
    }

    private void LetThrough(string page, string name, EventArgs args)
    {
        if (allowed is { } block && page == WORLD_WAR && name == EVENT_GET_WORLD_WAR_CURRENT_SELECT_BLOCK)
            ((Const.WorldWarSelectBlockArgs)args).BlockId = block;
    }
}
