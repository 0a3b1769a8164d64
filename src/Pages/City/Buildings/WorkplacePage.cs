using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>A building that is seen from near as it stands in this town, and whose greeting leads to its desk.</summary>
public abstract class WorkplacePage(CityBuildingType building, AudioBus bus, string backEvent, string desk) : BuildingPage(building, bus, backEvent)
{
    public Image Background;

    protected override void _prepare_()
    {
        base._prepare_();
        Background.Texture = TownViews.Of(WorldCityCityTable.Instance.findById(Player.CurrentCityId), Building);
    }

    protected override void Greeted() => Pages.showPage(desk);

    /// <summary>Whoever leads the player away closes only the building: its desk and the list of its quests go with it.</summary>
    protected override void _submit_()
    {
        Pages.hidePage(desk);
        Pages.hidePage(Const.Menu.PAGE_CITY_QUEST_LIST);
        base._submit_();
    }
}
