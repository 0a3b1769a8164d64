/*
 * Runs the quest page of the city hall by showing either Offers or PutOutTaskPanel, with
 * ToggleButton keeping the panels and the tab buttons in step. _prepare_ resets the page to the
 * first tab, and the second appears only once its data has been fetched. While the page is
 * followed, it keeps the red points current and answers events from the cards and from CityHall.
 * Leave closes an open panel on top before it leaves the page.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Quests;

/// <summary>
/// The quests in the city hall. The first tab has the hall's own quests, the second those posted by rulers. To open the second tab, pass true as the
/// page's data.
/// </summary>
public sealed class CityCityHallQuestUI : PopupPage, IQuestCards
{
    private const double ShowSeconds = 0.5;

    public Button ButtonBack;
    public UIButtonName WarTaskButton;
    public UIButtonName PutOutTaskButton;
    public Node WorldQuestRedPoint;
    public Node PutOutQuestRedPoint;
    public HallRankBar TitleRoot;
    public QuestOffers Offers;
    public PutOutTaskPanelUI PutOutTaskPanel;
    public PutOutPanel PutOutPanelUI;

    /// <summary>The visible quest cards. Guides search them for the card to highlight.</summary>
    public IEnumerable<QuestCardUI> QuestCards => Offers.QuestCards.Where(static card => card.Node.Active);

    /// <summary>
    /// Searches only visible cards and returns null if none matches. FinishQuest gives the submit
    /// button, any other state the accept button.
    /// </summary>
    Node? IQuestCards.ButtonOf(NetMsg.QuestType type, NetMsg.QuestState state)
    {
        var card = QuestCards.FirstOrDefault(card => Player.GetQuestByUid(card.QuestUid) is { } quest && quest.QuestType == type && quest.QuestState == state);
        return (state == NetMsg.QuestState.FinishQuest ? card?.SubmitButton : card?.AcceptButton)?.Node;
    }

    protected override void _init_()
    {
        LeaveBy(ButtonBack.Node);
        Events.Of(WarTaskButton).Click.Set(onClickWarTask);
        Events.Of(PutOutTaskButton).Click.Set(onClickPutOutTask);
        // The cards are shown at the start of the transition, whose end is reported half a second
        // later.
        setCustomTransition(TRANSITION_SHOW, ended =>
        {
            Offers.ShowUI();
            CallLater(ShowSeconds, ended);
        });
    }

    protected override void _prepare_()
    {
        PutOutPanelUI.Close();
        // This must come before onClickPutOutTask, which does nothing if the second panel is still
        // active from an earlier visit. It also gives the player a tab to look at until the fetch
        // is done.
        ToggleButton(isRewardTab: false);
        if (InitialData is true)
            onClickPutOutTask();
    }

    protected override void Follow(Following on)
    {
        ShowRedPoints();
        on.Hear([Player.OnQuestChanged, Player.OnQuestListAction], ShowRedPoints);
        // CityHall.TellOfChange asks this question. The answer is set only while the page is
        // followed, which is how the caller learns that the page is open.
        on.Hear<Const.SubBuildingEnterArgs>(Const.UIEvents.EVENT_CITY_CITY_HALL_QUEST_IS_QUEST_CHANGE, static answer => answer.enter = true);
        on.Hear<Const.InitPutOutPanel>(Const.UIEvents.EVENT_CITY_CITY_HALL_QUEST_PUT_OUT_PANEL_INIT, wish => PutOutPanelUI.Init(wish.propData, wish.questID));
    }

    /// <summary>
    /// The sender reads the result from the event object itself. The list holds the accepted reward
    /// quests that aren't done yet, and it can be requested while the page is closed.
    /// </summary>
    protected override void FollowAlways(Following on) => on.Hear<Const.GetQuestDatas>(
        Const.UIEvents.EVENT_QUEST_GET_LOCAL_QUEST_DATAS,
        static wish => wish.questDatas = [.. Player.Quest.Where(static quest => quest is { IsRewardQuest: true, IsDone: false })]);

    protected override void _showEnd()
    {
        this.ShowGuide(DATA_CITY_HALL_QUEST, Node);
        this.ShowGuide(DATA_CITY_HALL_TITLE_ROOT, TitleRoot);
        this.ShowGuide(DATA_CITY_HALL_TITLE_BTN, TitleRoot.LevelUpRankBtn);
        this.TellGuide(EVENT_CITY_CITY_HALL_QUEST_ENTER_QUEST_CALLBACK);
    }

    /// <summary>
    /// Closes one layer per call: first the letter panel, then the sort panel, and only then the
    /// page itself.
    /// </summary>
    protected override void Leave()
    {
        if (PutOutPanelUI.Node.Active)
            PutOutPanelUI.Close();
        else if (PutOutTaskPanel.SortPanel.Node.Active)
            PutOutTaskPanel.SortPanel.Close();
        else
            BackToEntry();
    }

    private static void BackToEntry() => CityHall.Switch(Const.Menu.PAGE_CITY_CITY_HALL_ENTRY);

    private void ShowRedPoints()
    {
        WorldQuestRedPoint.Active = Player.Quest.Any(static quest => !quest.IsRewardQuest && quest.CanSubmit());
        PutOutQuestRedPoint.Active = Player.Quest.Any(static quest => quest.IsRewardQuest && quest.CanSubmit());
    }

    private void onClickWarTask()
    {
        ToggleButton(isRewardTab: false);
        Offers.ShowUI();
    }

    private void onClickPutOutTask()
    {
        // A tap on the tab that is already open doesn't fetch again. The old tab stays visible
        // until the callback runs.
        if (!PutOutTaskPanel.Node.Active)
            PutOutTaskPanel.Fetch(() => ToggleButton(isRewardTab: true));
    }

    private void ToggleButton(bool isRewardTab)
    {
        Offers.Node.Active = !isRewardTab;
        PutOutTaskPanel.Node.Active = isRewardTab;
        WarTaskButton.SetSelectedState(!isRewardTab);
        PutOutTaskButton.SetSelectedState(isRewardTab);
    }
}
