/*
 * Fills the building info page each time it is prepared: the quest button and the title directly,
 * the level and progress through Show, which is handed to ShowRecord as a callback. Subclasses
 * pass the building, title key and back event to the constructor, and DevelopmentOf picks the
 * figure of the city record to show. Leave closes the page and then sends the back event, while
 * OpenQuests hides the page and opens the quest list for the same building.
 */
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>
/// The info page of a building in a city. Shows how far the city has developed in the building's field, such as farming. A button leads to the
/// player's quest in the building.
/// </summary>
public abstract class BuildingDesk(CityBuildingType building, string nameKey, string backEvent) : PopupPage
{
    public Label TitleLabel;
    public Label LevelLabel;
    public ProgressBar ProgressSlider;
    public Label ProgressLabel;
    public Grid Buttons;
    public Button QuestButton;
    public Label QuestButtonLabel;
    public Button BackButton;

    protected static MenuManager Pages => MenuManager.Instance;

    private protected abstract Development DevelopmentOf(LocalCityData city);

    protected override void _init_()
    {
        LeaveBy(BackButton.Node);
        Door.To(QuestButton, Const.Menu.PAGE_CITY_QUEST_LIST, OpenQuests);
    }

    protected override void _prepare_()
    {
        var quest = CurrentCity.QuestAt(building);
        QuestButton.Node.Active = quest != null;
        // If the table has no row for the quest's type, the button is still shown, with the text
        // it had before.
        if (quest != null && QuestQuestTable.Instance.findById((int)quest.QuestType) is { } kind)
            QuestButtonLabel.Text = Util._T(kind.Name);
        Buttons.Reposition();
        TitleLabel.Text = CurrentCity.Title(nameKey);
        CurrentCity.ShowRecord(Show);
    }

    protected override void Leave()
    {
        base.Leave();
        Pages.sendEvent(backEvent);
    }

    protected virtual void OpenQuests()
    {
        Pages.hidePage(PageName);
        Pages.showPage(Const.Menu.PAGE_CITY_QUEST_LIST, building);
    }

    private void Show(LocalCityData city)
    {
        // The callback may run after the page is gone, when its labels must no longer be touched.
        if (IsDestroyed)
            return;
        var development = DevelopmentOf(city);
        LevelLabel.Text = Wording.Level(development.Level);
        ProgressSlider.Value = development.Share;
        ProgressLabel.Text = development.ToString();
    }
}
