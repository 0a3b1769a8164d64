/*
 * Fills one row from a daily task and handles its two buttons. Init stores the task's data and
 * sets the texts, pictures and visible parts from its state. The click handlers read the stored
 * data only when clicked, so they follow the latest Init, which must have run before a click.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Activities;

/// <summary>One daily task, with a button that leads to it or claims its award.</summary>
public sealed class HuoYueDailyHuoYue : Component
{
    private const string Paintings = "s_UI_BackgroundTexture/";

    public Sprite Name;
    public Label Times;
    public Label Activity;
    public Label Desc;
    public Button GotoButton;

    /// <summary>Says how to unlock the feature. Shown in place of <see cref="GotoButton"/> while the feature is locked.</summary>
    public Label Closed;

    public Button TakeButton;
    public Image Background;
    public HelpButton HelpButton;
    public Node FinishUI;

    public HuoYueDailyData Data { get; private set; }

    public void Init(HuoYueDailyWrap task)
    {
        Data = task.Data;
        Name.SpriteName = Data.SpriteName;
        Background.Texture = ResourceManager.getTexture(Paintings + Data.Background);
        HelpButton.Id = Data.HelpId;
        Times.Text = $"{task.Times}/{Data.TARGET}";
        Desc.Text = Util.Fill(Data.HuoYueDesc, Data.TARGET);
        Activity.Text = $"{Data.TotalHuoYue}";
        // In state TAKEN, FinishUI replaces the count; in FINISHED, the count stays and the claim
        // button appears.
        FinishUI.Active = task.Type == HuoYueDailyWrap.State.TAKEN;
        Times.Node.Active = !FinishUI.Active;
        TakeButton.Node.Active = task.Type == HuoYueDailyWrap.State.FINISHED;
        // Must come after the claim button is set, because a claimable task doesn't want the way
        // to its feature.
        GoalRoutes.ShowWay(GotoButton, Closed, Data.Type, isWanted: !TakeButton.Node.Active);
    }

    protected override void OnWake()
    {
        GotoButton.Click.Set(OnClickGotoButton);
        TakeButton.Click.Set(() => this.Ask(MessageId.ReqTakeHuoYueSingleAward, new ReqTakeHuoYueSingleAward { Id = (uint)Data.ID }));
    }

    private void OnClickGotoButton()
    {
        // Returns before the page is hidden, so the page stays open if no hero challenge is found.
        if (Data.Type == GoalType.HERO_CHALLGE && Util.FindHeroChallenge() == null)
            return;
        MenuManager.Instance.hidePage(Const.Menu.PAGE_HUO_YUE);
        if (Data.Type == GoalType.QUEST_VISIT)
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_QUEST_SHORTCUT_ITEM_TASK_QUEST);
        else
            GoalRoutes.Go(Data.Type);
    }
}
