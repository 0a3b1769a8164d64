/*
 * Lists the player's quests that are in progress in the current city and in the building given as
 * page data, with a notice when there are none. Follow rebuilds the rows, and each finish button
 * hands the uid of its row to onClickFinishButton, which closes the list and picks the next page
 * by quest type. Once the page is open, _showEnd points the tutorial at the first farming quest
 * that is in progress.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.TutorialGuide;
using QuestType = NetMsg.QuestType;

namespace Hufu.Pages.Quests;

/// <summary>The quests that can be done in one building of the current city. The page is opened with the building's type as its data.</summary>
public sealed class CityQuestListUI : PopupPage
{
    private const float FadeSeconds = 0.15f;
    private const float SecondsBetweenRows = 0.08f;

    public Label TitleLabel;
    public Button BackButton;
    public Grid QuestRoot;
    public QuestListQuest RowTemplate;
    public Node Nothing;

    private readonly List<QuestListQuest> rows = [];

    public IReadOnlyList<QuestListQuest> Rows => rows;

    /// <summary>
    /// INVALID if the page data is missing or has another type.
    /// </summary>
    private CityBuildingType Building => InitialData as CityBuildingType? ?? CityBuildingType.INVALID;

    protected override void _init_() => LeaveBy(BackButton.Node);

    protected override void Follow(Following on)
    {
        var quests = Player.Quest.Where(quest => quest.IsInProgress && quest.IsInPlace(Player.CurrentCityId, Building)).ToList();
        TitleLabel.Text = $"{Util.CityName(Player.CurrentCityId)} - {Util._T("LOC_UI_CITY_CITYHALL_QUEST_NAME")}";
        Nothing.Active = quests.Count == 0;
        rows.ShowCopies(quests.Count, RowTemplate, QuestRoot);
        foreach (var (place, quest) in quests.Index())
        {
            var row = rows[place];
            row.init(quest);
            row.FinishButton.Click.Set(() => onClickFinishButton(row.QuestUid));
            // Each row starts 0.08 seconds after the one above it, so the third row (place 2)
            // waits 0.16 seconds.
            MenuHelper.AddTweenAlpha(row.Node, FadeSeconds, 0, 1, place * SecondsBetweenRows);
        }
    }

    protected override void _showEnd()
    {
        if (rows.Find(static row => Player.GetQuestByUid(row.QuestUid) is { QuestType: QuestType.ConstructAgriculture, IsInProgress: true }) is { } farming)
            this.ShowGuide(DATA_CITY_QUEST_LIST_CLICK_FINISH_BUTTON, farming.FinishButton);
        this.TellGuide(EVENT_CITY_QUEST_LIST_SHOW_END);
    }

    /// <summary>Closes the list and leaves the building as well.</summary>
    protected override void Leave()
    {
        base.Leave();
        Workplace.Of(Building)?.Leave();
    }

    private void onClickFinishButton(long uid)
    {
        this.TellGuide(EVENT_CITY_QUEST_LIST_CLICK_FINISH_BUTTON);
        // The row keeps only the uid, so the quest may be gone by the time of the click; then the
        // list stays open.
        if (Player.GetQuestByUid(uid) is not { } quest)
            return;
        // Calls the base version, because the Leave of this class would also leave the building.
        // Only a search gets the full Leave, as a callback.
        base.Leave();
        if (quest.QuestType == QuestType.Discovery)
            QuestSearch.Begin(quest, Leave);
        else if (quest.QuestType == QuestType.Purchase)
            MenuManager.Instance.showPage(Const.Menu.PAGE_CITY_MARKET_ENTRY, static _ => MenuHelper.ShowCityShop());
        else
            MenuManager.Instance.showPage(Const.Menu.PAGE_CITY_CONSTRUCT, quest);
    }
}
