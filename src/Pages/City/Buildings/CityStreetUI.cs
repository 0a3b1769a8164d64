using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>The street of a city. The tutorial or the goal guide may take the player from here directly into the tavern.</summary>
public sealed class CityStreetUI() : WorkplacePage(
    CityBuildingType.STREET, AudioBus.STREET, Const.UIEvents.EVENT_BUILDING_CITY_STREET_BACK, Const.Menu.PAGE_CITY_STREET_ENTRY)
{
    protected override void _init_()
    {
        base._init_();
        setAnimationTransition(TRANSITION_HIDE, "@" + SHOW_ANIM_NAME);
    }

    protected override void _showEnd()
    {
        base._showEnd();
        this.ShowGuide(Guide.DATA_CITY_BUILDING_STREET_UI_TAVERN_BG, Background);
    }

    protected override void Greeted()
    {
        if (!EntryClaim.IsTaken(PageName, Const.UIEvents.EVENT_BUILDING_CITY_STREET_ENTER_ARGS_SHOW_END))
            base.Greeted();
    }

    protected override void _submit_()
    {
        Pages.hidePage(Const.Menu.PAGE_CITY_STREET_TAVERN);
        base._submit_();
    }
}
