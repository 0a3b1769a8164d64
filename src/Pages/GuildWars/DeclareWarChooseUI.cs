/*
 * Lists the cities of the player's country as starting points for a war and reports the chosen one
 * through an event, which DeclareWarUI hears.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.GuildWars;

/// <summary>Lets the player choose the city from which the army marches. The page's argument is the id of the currently selected city.</summary>
public sealed class DeclareWarChooseUI : PopupPage
{
    public Node CloseButton;
    public Node ColliderObject;
    public UIBetterWrapContent WorldWarPrepareWrapContent;

    protected override void _init_() => LeaveBy(CloseButton, ColliderObject);

    protected override void Follow(Following on)
    {
        // The list appears at once and is filled again when the answer with the war tokens
        // arrives.
        ShowWorldWarPrepare(WarPreparation.None);
        WarPreparation.Ask(this, ShowWorldWarPrepare);
    }

    private void ShowWorldWarPrepare(WarPreparation preparation)
    {
        // Cities without base data are left out, because the rows below read their id from it.
        var cities = WorldData.Instance.Cities.Values.Where(static city => city.Force == Player.ForceId && city.BaseCityData != null).ToList();
        WorldWarPrepareWrapContent.Show(cities, (DeclareWorldWarPrepare row, LocalCityData city) =>
        {
            row.Show(city, preparation.Tokens(city.BaseCityData!.ID), isChosen: city.BaseCityData.ID == (int)InitialData!);
            row.ChooseButton.Click.Set(() =>
            {
                // DeclareWarUI takes the id from this event as its new starting city.
                MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_DECLARE_WAR_CHOOSE, new MenuHelper.IntArgs(row.CityId));
                Leave();
            });
        });
    }
}
