/*
 * Lets the player pick one of the held stacks that a quest accepts and send it to the server,
 * between an opening and a closing dialog. FollowAlways stores the face and the award that arrive
 * by event, and Follow draws the page from them. ShowFace derives from the face which nodes are
 * visible, then fills them through SetRightInfo and SetDialogInfo. A successful reply to
 * DonateBtnOnClick changes the face to FinishQuest and draws again. Leave shows the held award
 * first and only then returns to the quest list.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Quests;

/// <summary>
/// The page for quests in which the player brings goods to the governor. It shows the governor's request, the goods that the player can hand in, or
/// the player's final words. <see cref="CityHall.OpenHandIn"/> opens the page and chooses what it shows.
/// </summary>
public sealed class CityQuestHandInItem : PopupPage
{
    public Node TopGoalObj;
    public WantedGoods CenterObj;
    public WantedGoods LeftObj;
    public Node RightObj;
    public UIBetterWrapContent BetterWrapContent;
    public Node NothingHeld;
    public Button DonateBtn;
    public Button GetWayBtn;
    public Button CloseBtn;
    public Image DialogHeroTexture;
    public Label DialogUILabel;
    public Label SpeakerName;

    /// <summary>Shown while someone speaks. A tap on it closes the page.</summary>
    public Node DialogInfoObj;

    private readonly HeldAward award = new();
    private List<LocalPropData> held = [];
    private QuestState face;
    /// <summary>
    /// UID of the stack that is marked in the list and sent with the request. It is 0 while nothing
    /// is held.
    /// </summary>
    private long chosenStack;

    public Action? OnSubmitDialogEnd { get; set; }

    private Const.QuestTaskData? Task => InitialData as Const.QuestTaskData;

    private QuestHandInItem? Goods => Task?.quest?.QuestData?.HandInItem;

    protected override void _init_()
    {
        LeaveBy(CloseBtn.Node, DialogInfoObj);
        DonateBtn.Click.Set(DonateBtnOnClick);
        GetWayBtn.Click.Set(GetWayBtnOnClick);
        BetterWrapContent.onUpdateItem = OnUpdateScrollViewItem;
    }

    /// <summary>
    /// CityHall.OpenHandIn sends the face before it switches to this page, so these listeners can't
    /// wait for Follow.
    /// </summary>
    protected override void FollowAlways(Following on)
    {
        on.Hear<Const.HandInItemQuestState>(Const.UIEvents.EVENT_BUILDING_CITY_HALL_QUEST_HAND_IN_ITEM_SET_QUEST_STATE, told => face = told.state);
        on.Hear<Const.UpdateQuestHandInAward>(Const.UIEvents.EVENT_CITY_QUEST_HAND_IN_ITEM_CHANGE_AWARD, told => award.Award = told.data);
    }

    protected override void Follow(Following on)
    {
        chosenStack = 0;
        ShowFace();
        on.Hear(Player.OnItemsChanged, SetRightInfo);
        on.AtEnd(award.StopWaiting);
    }

    protected override void Leave()
    {
        // Both values are read before the award is shown. The callback can run later, after the
        // award page, and an event may have changed the face by then.
        var isRewardTab = Task?.isPutOut == true;
        var isOver = face == QuestState.FinishQuest;
        award.Show(() =>
        {
            CityHall.BackToQuests(isRewardTab);
            if (isOver)
                OnSubmitDialogEnd?.Invoke();
        });
    }

    private void ShowFace()
    {
        var isChoosing = face == QuestState.SubmitQuest;
        // The visibility must be set before SetRightInfo runs, because that method returns early
        // while RightObj is hidden.
        TopGoalObj.Active = LeftObj.Node.Active = RightObj.Active = isChoosing;
        CenterObj.Node.Active = face == QuestState.AcceptQuest;
        DialogInfoObj.Active = !isChoosing;
        if (Goods is not { } goods)
            return;
        (isChoosing ? LeftObj : CenterObj).Show(goods);
        SetRightInfo();
        SetDialogInfo(Task!.quest!, face switch
        {
            QuestState.SubmitQuest => QuestDialogType.EndSucc,
            QuestState.AcceptQuest => QuestDialogType.Get,
            _ => QuestDialogType.Commit,
        });
    }

    /// <summary>
    /// Shows the first sentence of a dialog. The governor speaks when the player gets the quest. In all other dialogs, the player speaks.
    /// </summary>
    private void SetDialogInfo(LocalQuestData quest, QuestDialogType moment)
    {
        // A missing talk or an empty list of sentences leads to id 0. If no sentence is found, the
        // text stays empty.
        var talk = DialogDialogTable.Instance.findById(quest.TalkAt(moment));
        var sentence = DialogSentenceTable.Instance.findById(talk?.Sentences.FirstOrDefault() ?? 0);
        var governor = HeroHeroClassTable.Instance.findById(WorldCityCityTable.Instance.findById(Player.CurrentCityId)?.Governor ?? 0);
        var isGovernor = moment == QuestDialogType.Get;
        SpeakerName.Text = isGovernor ? Util.sGetHeroNameByClass(governor?.ID ?? 0) : Player.PlayerName;
        SpeakerName.Node.Parent!.Active = SpeakerName.Text.Length > 0;
        DialogUILabel.Text = sentence == null ? "" : quest.Fill(Util._T(sentence.Content));
        DialogHeroTexture.Texture = isGovernor ? ResourceManager.getHeroPaintByPaintId(governor?.PaintID ?? 0) : ResourceManager.getPlayerPaint(Player.PlayerIcon);
    }

    private void SetRightInfo()
    {
        if (Goods is not { } goods || !RightObj.Active)
            return;
        // OfType drops the nulls that stand for items the player doesn't hold.
        held = [.. WantedGoods.ItemsOf(goods).Select(Player.GetPropByid).OfType<LocalPropData>()];
        // Keeps the player's choice when the items change, as long as that stack still exists.
        // With stacks 7 and 9 held and 5 chosen, the choice moves to 7.
        if (!held.Exists(stack => stack.UID == chosenStack))
            chosenStack = held.FirstOrDefault()?.UID ?? 0;
        NothingHeld.Active = held.Count == 0;
        BetterWrapContent.Show(held.Count);
    }

    private void OnUpdateScrollViewItem(UIBetterWrapContent.WrapItem item)
    {
        if (item.actualIndex >= held.Count)
            return;
        var row = item.trans.Get<PropListProp>()!;
        var stack = held[item.actualIndex];
        row.InitPropData(stack);
        row.Selected.Active = row.Node.Find("Picked")!.Active = stack.UID == chosenStack;
        // Set on every update, so that a row reused for another index picks the stack that it
        // shows now.
        Events.Of(row).Click.Set(() =>
        {
            chosenStack = stack.UID;
            BetterWrapContent.UpdateAllItem();
        });
    }

    private void GetWayBtnOnClick()
    {
        // For a group of items, the message box shows only the sources of the first one.
        if (Goods is { } goods && WantedGoods.ItemsOf(goods) is [var item, ..])
            MenuHelper.ShowGetWayMessageBoxUI(item, SourceItemType.ITEM, varType: AwardItemType.ITEM);
    }

    private void DonateBtnOnClick()
    {
        // Waiting must start before the request goes out, because the award comes ahead of the
        // reply. If the request fails, waiting ends, so that this page doesn't hold back an
        // unrelated award.
        award.Await();
        this.Ask(MessageId.ReqSubmitQuest, new ReqSubmitQuest { QuestId = (ulong)(Task?.quest?.UID ?? 0), AddData = (ulong)chosenStack }, () =>
        {
            face = QuestState.FinishQuest;
            ShowFace();
        }, _ => award.StopWaiting());
    }
}
