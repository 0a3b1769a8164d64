using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>
/// Base class for pages that show a building of the current city, such as the market. First a character greets the player, then the building's info
/// page opens.
/// </summary>
public abstract class WorkplacePage(CityBuildingType building, AudioBus bus, string backEvent, string desk) : BuildingPage(building, bus, backEvent)
{
    public Image Background;

    protected override void _prepare_()
    {
        base._prepare_();
        Background.Texture = TownViews.Of(WorldCityCityTable.Instance.findById(Player.CurrentCityId), Building);
    }

    protected override void Greeted() => Pages.showPage(desk);

    /// <summary>
    /// When this page closes, also closes the building's info page and the quest list. They are separate pages and would otherwise stay open.
    /// </summary>
    protected override void _submit_()
    {
        Pages.hidePage(desk);
        Pages.hidePage(Const.Menu.PAGE_CITY_QUEST_LIST);
        base._submit_();
    }
}
