/*
 * Shows the city's agricultural development on the page that BuildingDesk fills, and reports the
 * player's progress to the tutorial.
 */
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>The info page of the farmland, where the tutorial shows the player their first quest for a city.</summary>
public sealed class CityFarmlandEntryUI()
    : BuildingDesk(CityBuildingType.FARMLAND, "LOC_UI_CITY_FARMLAND_NAME", Const.UIEvents.EVENT_BUILDING_CITY_FARMLAND_BACK)
{
    public Node InfoRoot;

    private protected override Development DevelopmentOf(LocalCityData city) => Development.Of(city.AgricultureDevelopment);

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.DATA_CITY_FARMLAND_ENTRY_QUEST_BUTTON, QuestButton);
        this.ShowGuide(Guide.DATA_CITY_FARMLAND_ENTRY_INFO_ROOT, InfoRoot);
        // Told last, so that the quest button and the info area are already handed over when the
        // tutorial reacts.
        this.TellGuide(Guide.EVENT_CITY_FARMLAND_ENTRY_SWITCH_SHOW_END);
    }

    protected override void OpenQuests()
    {
        // Must come before the base method, which hides this page.
        this.TellGuide(Guide.EVENT_CITY_FARMLAND_ENTRY_CLICK_QUEST_BUTTON);
        base.OpenQuests();
    }
}
