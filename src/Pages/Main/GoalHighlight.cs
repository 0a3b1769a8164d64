using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Main;

/// <summary>Lights the button that brings a goal nearer, on whatever page it is, until the player taps any button.</summary>
public sealed class GoalHighlight : PagePart
{
    public TutorialHintEffect CircleHint;
    public TutorialHintEffect QuadHint;

    /// <summary>Asks the page that is up for its button, and lights that.</summary>
    public void AskAndLight(string question, GoalType goal)
    {
        var answer = new Const.MainUIGoalGetButton();
        MenuManager.Instance.sendEvent(question, answer);
        SetGudioEffect(answer.Button, goal, answer.Panel);
    }

    /// <summary>While the tutorial leads, it alone points at things.</summary>
    public void SetGudioEffect(Node? button, GoalType goal, Panel? panel)
    {
        if (TutorialSystem.Instance.CurrentId >= 0)
            return;
        PutOut();
        if (HintFor(goal) is not { } hint)
            return;
        hint.ParentPanel = panel;
        hint.Target = button?.Get<Widget>();
        Events.AnyClick += PutOut;
    }

    protected override void Follow(Following on)
    {
        on.Hear<Const.MainUIGoalSetGuideEffect>(Const.UIEvents.EVENT_MAIN_UI_GOAL_SET_GUIDE_EFFECT, order => SetGudioEffect(order.obj, order.type, order.Panel));
        on.Hear(Const.UIEvents.EVENT_MAIN_UI_GOAL_REMOVE_GUIDE_EFFECT, PutOut);
        on.AtEnd(PutOut);
    }

    private TutorialHintEffect? HintFor(GoalType goal) => goal switch
    {
        GoalType.ADVANTURE or GoalType.FEAST or (>= GoalType.CAMP_BASE and <= GoalType.CAMP_PROVISIONS) or GoalType.GIFT
            or GoalType.MARKET_QUEST_SHOP => CircleHint,
        GoalType.BIOGRAPHY_HERO or GoalType.BIOGRAPHY_COUNTRY or GoalType.BANQUET or GoalType.RANK or GoalType.LEARN_PROPERTY
            or GoalType.LEARN_SKILL or GoalType.VS_PRACTICE or GoalType.ENTER_WORLD_WAR or GoalType.MINWAR_NUM => QuadHint,
        _ => null,
    };

    private void PutOut()
    {
        Events.AnyClick -= PutOut;
        CircleHint.Target = QuadHint.Target = null;
    }
}
