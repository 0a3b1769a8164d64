using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using ResourceType = Shareproto.ResourceType;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Quests;

/// <summary>
/// Lets the player hand in a resource for a quest. Shows the required amount and the amount that the player has. If the player doesn't have enough,
/// the button shows the boxes in their bag that contain this resource.
/// </summary>
public sealed class CityCityMaterialsCollection : PopupPage
{
    public const string Name = PAGE_MATERIALS_COLLECTION;

    private const string Heading = "[dbbf6b]";

    public Label TaskCityLabel;
    public Label TaskLimitTimeLabel;
    public Label TaskGoalTitleLabel;
    public Sprite TaskGoalUISprite;
    public Label TaskGoalLabel;
    public Label TaskProgressLabel;
    public ProgressBar Slider;
    public Label SliderValue;

    /// <summary>Shown if the player doesn't have enough of the resource.</summary>
    public Node MaterialsValue;

    public Button DonateBtn;
    public Button CloseBtn;
    public Node ColliderBtn;

    private readonly HeldAward award = new();

    /// <summary>Called when the player has handed in the resource.</summary>
    public Action? OnClickSubmit { get; set; }

    /// <summary>If set, this is called after the resource has been handed in, and the usual dialog isn't shown.</summary>
    public Action? OnSubmitDialogStart { get; set; }

    public Action? OnSubmitDialogEnd { get; set; }

    private Const.QuestTaskData? Task => InitialData as Const.QuestTaskData;

    protected override void _init_()
    {
        LeaveBy(CloseBtn.Node, ColliderBtn);
        DonateBtn.Click.Set(DonateBtnOnClick);
    }

    protected override void Follow(Following on)
    {
        on.AtEnd(award.StopWaiting);
        if (Task?.quest is not { } quest)
            return;
        var held = quest.GetCurrentNumber();
        var wanted = quest.GetTarget();
        var isShort = held < wanted;
        TaskCityLabel.Text = $"{Heading}{Util._T("LOC_UI_PLAYER_INFO_PROPERTY_QUEST_CITY")}[-]{quest.GetCityString()}";
        TaskLimitTimeLabel.Text = $"{Heading}{Util._T("LOC_UI_PLAYER_INFO_PROPERTY_QUEST_TIME")}[-]{Util._T("LOC_UI_CITYCITYMATERIALSCOLLECTION_NO_LIMITED_TIME")}";
        TaskProgressLabel.Text = $"{Heading}{Util._T("LOC_UI_PLAYER_INFO_PROPERTY_QUEST_PROGRESS")}[-]";
        TaskGoalTitleLabel.Text = quest.GetResourceName() ?? "";
        TaskGoalUISprite.SpriteName = quest.GetUISpriteName() ?? "";
        TaskGoalLabel.Text = $"{wanted}";
        MaterialsValue.Active = isShort;
        SliderValue.Text = Verdict.Stock(Math.Min(held, wanted), wanted);
        Slider.Value = isShort ? (float)held / wanted : 1;
        Slider.Foreground!.SpriteName = isShort ? "CampProgressBarForeground" : "BattleInfoProgressBarForeground";
        DonateBtn.LooksDisabled = isShort;
    }

    private void DonateBtnOnClick()
    {
        if (Task is not { quest: { QuestData.Collection: { } asked } quest } task)
            return;
        if (quest.GetCurrentNumber() < quest.GetTarget() && MenuHelper.TryShowGetBagItemBoxPage(asked.CollectionType - ResourceType.ResourceProvisions))
        {
            Leave();
            return;
        }

        award.Await();
        this.Ask(MessageId.ReqSubmitQuest, new ReqSubmitQuest { QuestId = (ulong)quest.UID }, () => OnSubmitQuestAck(quest, task.isPutOut), _ => Leave());
    }

    private void OnSubmitQuestAck(LocalQuestData quest, bool isPutOut)
    {
        MenuHelper.ShowHintPage(HintType.HINT_RESOURCE, Util.Fill("LOC_UI_COMMON_SUBMIT_CITYTASK", quest.Name));
        Leave();
        OnClickSubmit?.Invoke();
        CityHall.ClearTheRoom();
        if (OnSubmitDialogStart != null)
        {
            OnSubmitDialogStart();
            return;
        }

        quest.Talk(QuestDialogType.Commit, () => award.Show(() =>
        {
            CityHall.BackToQuests(isPutOut);
            OnSubmitDialogEnd?.Invoke();
        }));
    }
}
