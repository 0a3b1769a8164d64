/*
 * Presents the reply to finished work as a counting animation. Follow takes the quest and the
 * effect from the reply and works out the progress before the work; OnUpdate then raises the
 * counted amount each frame, and InitProperty writes it to the labels and both bars. When the
 * count is complete, the percentage and, for a finished quest, the tag appear. The ways out lead
 * through OnOverEvent, except that continuing an unfinished quest goes straight back to the work
 * page.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.TutorialGuide;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Quests;

/// <summary>
/// Shows what the heroes' work has achieved for the quest and the city, and what the heroes have gained. The player then continues or leaves.
/// </summary>
public sealed class QuestResultUI : PopupPage
{
    private const float FadeSeconds = 0.1f;
    private const float SecondsBetweenCards = 0.05f;
    private const float CardSlide = 20;

    public Label Title;
    public Label QuestDoneTitle;
    public Label QuestDone;
    public Label QuestLeft;
    public Label QuestDonePercent;
    public GainBar QuestDoneProgress;
    public DevelopmentBar Development;
    public Grid ItemParent;
    public QuestResultItem[] Items;
    public Node FinishTag;
    public Button GoOnButton;
    public Button LeaveButton;
    public Button CloseButton;
    public Node ColliderObject;

    /// <summary>
    /// An empty quest replaces a missing one, so that progress and target can be read without null
    /// checks.
    /// </summary>
    private LocalQuestData quest = new();
    private int effect;
    private int counted;
    private int before;

    public bool IsCounting { get; private set; }

    /// <summary>
    /// Uses the quest's real progress, which already includes the effect, so this can be true
    /// before the count has reached the end.
    /// </summary>
    private bool IsFinished => quest.GetProgress() >= quest.GetTarget();

    /// <summary>
    /// Points counted per frame. Larger effects take larger steps to keep the animation short: 49
    /// takes 25 frames in steps of 2, and 120 takes 12 frames in steps of 10.
    /// </summary>
    private int Step => effect switch
    {
        >= 200 => 20,
        >= 100 => 10,
        >= 50 => 5,
        >= 20 => 2,
        _ => 1,
    };

    protected override void _init_()
    {
        LeaveBy(CloseButton.Node, LeaveButton.Node, ColliderObject);
        GoOnButton.Click.Set(OnClickGoOnButton);
    }

    protected override void Follow(Following on)
    {
        if (InitialData is not MenuHelper.QuestResultDataWrapper { Message: { } reply })
            return;
        quest = Player.GetQuestByUid((long)reply.QuestId) ?? new();
        effect = (int)reply.Effect;
        counted = 0;
        IsCounting = true;
        // The quest's progress already includes the effect. With a progress of 70 and an effect of
        // 30, the bar starts at 40.
        before = Math.Max(0, quest.GetProgress() - effect);
        Title.Text = Util.Fill("LOC_UI_QUEST_RESULT_TITLE", quest.Name);
        QuestDoneTitle.Text = Util.Fill("LOC_QUEST_DESC_22", quest.Name);
        QuestDoneProgress.Title.Text = Util.Fill("LOC_QUEST_DESC_23", quest.Name);
        // The integer division rounds down, so 2 of 3 gives 66%. A target of 0 is treated as 1 to
        // avoid a division by zero.
        QuestDonePercent.Text = $"{Math.Min(100, quest.GetProgress() * 100 / Math.Max(1, quest.GetTarget()))}%";
        QuestDonePercent.Node.Active = FinishTag.Active = false;
        GoOnButton.Text = Util._T(IsFinished ? "LOC_QUEST_DESC_25" : "LOC_QUEST_DESC_24");
        LeaveButton.Node.Active = GoOnButton.Node.Active = !TutorialSystem.Instance.IsLeading;
        if (Workplace.Of(quest) is { } place)
            Development.Show(place, alreadyAdded: effect, "LOC_UI_QUESTRESULTUI_LEVEL");
        // Must follow Development.Show: this resets the bar's gain to 0, and if the city's data
        // arrives later, the bar uses the latest gain passed to Add.
        InitProperty();
        ShowHeroes(reply);
        on.AtEnd(() => IsCounting = false);
    }

    protected override void _showEnd()
    {
        this.ShowGuide(DATA_QUEST_RESULT_CLOSE_BUTTON, CloseButton);
        this.TellGuide(EVENT_QUEST_RESULT_ANIMATION_END);
    }

    protected override void OnUpdate()
    {
        // The count waits until the page is fully in the SHOW state.
        if (!IsCounting || PageStatus != Status.SHOW)
            return;
        if (counted < effect)
        {
            // The last step is cut off at the effect, so the count never overshoots.
            counted = Math.Min(effect, counted + Step);
            InitProperty();
            return;
        }

        // Cleared first, so that the closing animation starts only once.
        IsCounting = false;
        QuestDonePercent.Node.Active = true;
        FinishTag.Active = IsFinished;
        MenuHelper.AddTweenAlpha(QuestDonePercent.Node, FadeSeconds, 0, 1);
        if (IsFinished)
            MenuHelper.AddTweenScale(FinishTag, 2 * FadeSeconds, 2 * Vector3.One, Vector3.One);
    }

    /// <summary>
    /// Closes the page. If the quest is finished, the player also leaves the building. During the tutorial, the player always stays in the building.
    /// </summary>
    protected override void Leave() => OnOverEvent(place =>
    {
        if (IsFinished && TutorialSystem.Instance.IsCompleteNewGuide())
            place.Leave();
        else
            place.OpenDesk();
    });

    private void ShowHeroes(NetMsg.DoQuestAck reply)
    {
        // A card is hidden if the reply has no award for it or if the player no longer has the
        // hero.
        foreach (var (place, item) in Items.Index())
            item.Node.Active = place < reply.Award.Count && item.Init(reply.Award[place]);
        ItemParent.Reposition();
        foreach (var (place, item) in Items.Index().Where(static entry => entry.Item.Node.Active))
        {
            // Moves only the face inside the card, which leaves the position set by the grid
            // alone. The delay uses the index in Items, so a hidden card leaves a gap in time.
            MenuHelper.AddTweenPostion(item.Face, FadeSeconds, -CardSlide * Vector3.UnitX, Vector3.Zero, place * SecondsBetweenCards);
            MenuHelper.AddTweenAlpha(item.Node, FadeSeconds, 0, 1, place * SecondsBetweenCards);
        }
    }

    private void InitProperty()
    {
        QuestDone.SetNumber(counted);
        // With a target of 100, 40 before and 30 counted, 30 are left.
        QuestLeft.SetNumber(Math.Max(0, quest.GetTarget() - before - counted));
        QuestDoneProgress.Show(before, counted, quest.GetTarget());
        Development.Add(counted);
    }

    private void OnClickGoOnButton()
    {
        if (!IsFinished)
        {
            base.Leave();
            MenuManager.Instance.showPage(PAGE_CITY_CONSTRUCT, quest);
            return;
        }

        OnOverEvent(static place =>
        {
            CityHall.WhenBackInTown(Const.UIEvents.EVENT_MAIN_UI_GOAL_GOTO_GUIDE, new Const.MainUIGoalGoToGuide(GoalType.RANK, cityId: -1, itemId: 0));
            place.Leave();
        });
    }

    /// <summary>Closes the page. If the quest is finished, also shows the quest's final dialog.</summary>
    /// <param name="then">Called at the end, with the building in which the heroes worked. Not called if the tutorial decides what happens
    /// next.</param>
    private void OnOverEvent(Action<Workplace> then)
    {
        this.TellGuide(EVENT_QUEST_RESULT_CLICK_CLOSE_BUTTON);
        // The override of Leave calls this method, so calling it here instead of the base version
        // would recurse without end.
        base.Leave();
        if (Workplace.Of(quest) is not { } place)
            return;
        if (!IsFinished)
        {
            then(place);
            return;
        }

        quest.Talk(QuestDialogType.EndSucc, () =>
        {
            // The tutorial is asked only after the final dialog, and only for a finished quest.
            if (!this.GuideTakesOver(EVENT_FORMATION_END))
                then(place);
        });
    }
}
