using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using QuestType = NetMsg.QuestType;

namespace Hufu.Pages.Quests;

/// <summary>One of the four buildings in which heroes work, with the texts, sound and pages for the work there.</summary>
/// <param name="Name">Text key of the building's name.</param>
/// <param name="Gain">Text key for the name of the city value that the work increases.</param>
/// <param name="Points">Returns the city value that the work increases.</param>
/// <param name="Doing">Text key of the message that is shown while the heroes work.</param>
internal sealed record Workplace(
    QuestType Work, CityBuildingType Building, string Name, string Gain, Func<LocalCityData, int> Points, string Doing, string Sound, string Desk, string BackEvent)
{
    /// <summary>All workplaces, in the same order as the animations of <see cref="CityConstructProcessUI"/>.</summary>
    public static readonly Workplace[] All =
    [
        new(QuestType.ConstructAgriculture, CityBuildingType.FARMLAND, "LOC_UI_CITY_FARMLAND_NAME", "LOC_UI_CITY_INFO_AGRICULTURE",
            static city => city.AgricultureDevelopment, "LOC_UI_CITYCONSTRUCTPROCESSUI_DEVELOPING", Const.SoundEffect.QUEST_CONSTRUCT_AGR,
            Const.Menu.PAGE_CITY_FARMLAND_ENTRY, Const.UIEvents.EVENT_BUILDING_CITY_FARMLAND_BACK),
        new(QuestType.ConstructBusiness, CityBuildingType.MARKET, "LOC_UI_CITY_MARKET_NAME", "LOC_UI_CITY_INFO_BUSINESS",
            static city => city.BusinessDevelopment, "LOC_UI_CITYCONSTRUCTPROCESSUI_BUILDING", Const.SoundEffect.QUEST_CONSTRUCT_BUS,
            Const.Menu.PAGE_CITY_MARKET_ENTRY, Const.UIEvents.EVENT_BUILDING_CITY_MARKET_BACK),
        new(QuestType.ConstructMilitary, CityBuildingType.BARRACK, "LOC_UI_CITY_BARRACK_NAME", "LOC_UI_CITY_INFO_MILITARY",
            static city => city.MilitaryDevelopment, "LOC_UI_CITYCONSTRUCTPROCESSUI_TRAINING_SOLDER", Const.SoundEffect.QUEST_CONSTRUCT_MIL,
            Const.Menu.PAGE_CITY_BARRACK_ENTRY, Const.UIEvents.EVENT_BUILDING_CITY_BARRACK_BACK),
        new(QuestType.ConscriptionQuest, CityBuildingType.STREET, "LOC_UI_CITY_STREET_NAME", "LOC_UI_CITY_INFO_RESERVE",
            static city => city.Reserve, "LOC_UI_CITYCONSTRUCTPROCESSUI_HIRING", Const.SoundEffect.QUEST_CONSCRIPTION,
            Const.Menu.PAGE_CITY_STREET_ENTRY, Const.UIEvents.EVENT_BUILDING_CITY_STREET_BACK),
    ];

    /// <summary>
    /// Whether the progress bar starts again at 0 with each new level. The bar for recruiting doesn't: it always shows all soldiers in the city's
    /// reserve.
    /// </summary>
    public bool CountsWithinLevel => Work != QuestType.ConscriptionQuest;

    /// <summary>Converts a value of the city, such as its agriculture, to the level and progress that the building's page shows.</summary>
    public Development DevelopmentAt(int points) => CountsWithinLevel ? Development.Of(points) : Development.OfReserve(points);

    public static Workplace? Of(LocalQuestData? quest) => Array.Find(All, place => place.Work == quest?.QuestType);

    public static Workplace? Of(CityBuildingType building) => Array.Find(All, place => place.Building == building);

    public void OpenDesk() => MenuManager.Instance.showPage(Desk);

    /// <summary>Leaves the building and returns to the view of the city.</summary>
    public void Leave()
    {
        MenuManager.Instance.hidePage(Desk);
        MenuManager.Instance.sendEvent(BackEvent);
    }
}
