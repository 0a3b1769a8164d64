using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Activities;

/// <summary>One task of the day, with the way to where it is done, or to its award.</summary>
public sealed class HuoYueDailyHuoYue : Component
{
    private const string Paintings = "s_UI_BackgroundTexture/";

    public Sprite Name;
    public Label Times;
    public Label Activity;
    public Label Desc;
    public Button GotoButton;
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
        FinishUI.Active = task.Type == HuoYueDailyWrap.State.TAKEN;
        Times.Node.Active = !FinishUI.Active;
        TakeButton.Node.Active = task.Type == HuoYueDailyWrap.State.FINISHED;
        GotoButton.Node.Active = !TakeButton.Node.Active && GoalRoutes.Leads(Data.Type);
    }

    protected override void OnWake()
    {
        GotoButton.Click.Set(OnClickGotoButton);
        TakeButton.Click.Set(() => this.Ask(MessageId.ReqTakeHuoYueSingleAward, new ReqTakeHuoYueSingleAward { Id = (uint)Data.ID }));
    }

    private void OnClickGotoButton()
    {
        var canGo = Data.Type switch
        {
            GoalType.HERO_CHALLGE => Util.FindHeroChallenge() != null,
            GoalType.EQUIP_FORGE or GoalType.EQUIP_STRENGTHEN or GoalType.EQUIP_RESET => Util.TryEnterFunc(FunctionType.WEAPON),
            _ => true,
        };
        if (!canGo)
            return;
        MenuManager.Instance.hidePage(Const.Menu.PAGE_HUO_YUE);
        if (Data.Type == GoalType.QUEST_VISIT)
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_QUEST_SHORTCUT_ITEM_TASK_QUEST);
        else
            GoalRoutes.Go(Data.Type);
    }
}
