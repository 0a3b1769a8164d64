using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using Guide = Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Main;

/// <summary>
/// Highlights the button that the player must press for a goal. The highlight works on any page and ends with the next tap on a button.
/// </summary>
public sealed class GoalHighlight : PagePart
{
    public TutorialHintEffect CircleHint;
    public TutorialHintEffect QuadHint;

    /// <summary>The page of the highlighted button.</summary>
    private MenuPanel? page;

    /// <summary>
    /// The button that <see cref="PointAtGoal"/> highlights: its page, and its name in <see cref="TutorialSystem"/>. The button is looked up again in
    /// each frame, because the page may create it late or replace it.
    /// </summary>
    private (string Page, string Name)? firstStep;

    private Node? lit;

    /// <summary>Asks the open page for the button that leads to a goal, and highlights this button.</summary>
    /// <param name="question">Name of the event that asks the page for the button.</param>
    public void AskAndLight(string question, GoalType goal)
    {
        var answer = new Const.MainUIGoalGetButton();
        MenuManager.Instance.sendEvent(question, answer);
        SetGudioEffect(answer.Button, goal, answer.Panel);
    }

    /// <summary>
    /// Highlights the button that the player must press first to reach a goal. If the page doesn't show this button yet, waits until the button
    /// appears.
    /// </summary>
    public void PointAtGoal(GoalType goal, string page)
    {
        if (FirstStep(goal) is not { } name || !Begin())
            return;
        firstStep = (page, name);
        SeekFirstStep();
    }

    public void SetGudioEffect(Node? button, GoalType goal, Panel? panel)
    {
        if (Begin() && HintFor(goal) is { } hint)
            Light(button, hint, panel);
    }

    protected override void Follow(Following on)
    {
        on.Hear<Const.MainUIGoalSetGuideEffect>(Const.UIEvents.EVENT_MAIN_UI_GOAL_SET_GUIDE_EFFECT, order => SetGudioEffect(order.obj, order.type, order.Panel));
        on.Hear(Const.UIEvents.EVENT_MAIN_UI_GOAL_REMOVE_GUIDE_EFFECT, PutOut);
        on.AtEnd(PutOut);
    }

    /// <summary>
    /// Removes the highlight if the page of the highlighted button has closed. This is necessary because the back key closes a page without a tap on
    /// a button.
    /// </summary>
    protected override void OnLateUpdate()
    {
        if (page is { IsShowed: false })
            PutOut();
        else
            SeekFirstStep();
    }

    private static string? FirstStep(GoalType goal) => goal switch
    {
        GoalType.ADVANTURE => Guide.DATA_CAMP_ADV_BUTTON,
        GoalType.CAMP_BASE => Guide.DATA_CAMP_JUDIAN_DABENYING_BUTTON,
        GoalType.CAMP_MARKET or GoalType.CAMP_COIN or GoalType.CAMP_COIN_TIMES => Guide.DATA_CAMP_MARKET_BUTTON,
        GoalType.CAMP_FARMLAND or GoalType.CAMP_PROVISIONS or GoalType.CAMP_PROVISIONS_TIMES => Guide.DATA_CAMP_RESOURCE_BUTTON,
        GoalType.CAMP_BARRACK or GoalType.CAMP_SOLDIERS or GoalType.NUM_RECRUIT_SOLDIER => Guide.DATA_CAMP_BARRACK_BUTTON,
        GoalType.CYCLE_BATTLE => Const.TutorialChapter.CHAPTER_CYCLEBATTLE_PAGE_BUTTON,
        GoalType.FEAST => Const.TutorialChapter.CHAPTER_FEAST_START_BTN,
        GoalType.HERO_STAR_UP => Const.TutorialChapter.CHAPTER_HEROSTARUP_LISTPANEL,
        GoalType.BANQUET => Const.TutorialChapter.CHAPTER_BANQUET_UI_PANEL,
        GoalType.CHECK_HERO_LV => Const.TutorialChapter.CHAPTER_HEROLEVEL_LISTPANEL,
        _ => null,
    };

    private void SeekFirstStep()
    {
        if (firstStep is not var (home, name) || TutorialSystem.Instance.GetData(home, name) is not { ActiveInTree: true } button || button == lit)
            return;
        lit = button;
        Light(button, home == GoalRoutes.CampPage ? CircleHint : QuadHint, button.GetInParents<MenuPanel>()?.Node.Get<Panel>());
    }

    /// <summary>Prepares a new highlight. Returns false during the tutorial, which highlights buttons itself.</summary>
    private bool Begin()
    {
        if (TutorialSystem.Instance.IsUnderWay)
            return false;
        PutOut();
        Events.AnyClick += PutOut;
        return true;
    }

    private void Light(Node? button, TutorialHintEffect hint, Panel? panel)
    {
        page = button?.GetInParents<MenuPanel>();
        hint.ParentPanel = panel;
        hint.Target = button == null ? null : TutorialHintEffect.WidgetOf(button);
    }

    private TutorialHintEffect? HintFor(GoalType goal) => goal switch
    {
        GoalType.ADVANTURE or GoalType.FEAST or (>= GoalType.CAMP_BASE and <= GoalType.CAMP_PROVISIONS) or GoalType.GIFT
            or GoalType.MARKET_QUEST_SHOP => CircleHint,
        GoalType.BIOGRAPHY_HERO or GoalType.BIOGRAPHY_COUNTRY or GoalType.BIOGRAPHY_COUNTRY_CHAPTER or GoalType.BANQUET or GoalType.RANK
            or GoalType.LEARN_PROPERTY or GoalType.LEARN_SKILL or GoalType.VS_PRACTICE or GoalType.ENTER_WORLD_WAR or GoalType.MINWAR_NUM => QuadHint,
        _ => null,
    };

    private void PutOut()
    {
        Events.AnyClick -= PutOut;
        page = null;
        firstStep = null;
        lit = null;
        CircleHint.Target = QuadHint.Target = null;
    }
}
