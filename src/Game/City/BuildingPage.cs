using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Game.City;

/// <summary>
/// A page that shows the inside of a town building: a picture with its own music and a character who greets the player. The building's other pages
/// open above this page.
/// </summary>
public abstract class BuildingPage(CityBuildingType building, AudioBus bus, string backEvent) : MenuPanel
{
    protected const string SHOW_ANIM_NAME = "city_city_hall_in";

    private Camera? resting;

    protected CityBuildingType Building => building;

    protected static MenuManager Pages => MenuManager.Instance;

    /// <summary>Returns to the town.</summary>
    public virtual void back()
    {
        Pages.hidePage(PageName);
        CityController.Instance?.BackToCity();
    }

    /// <summary>Leaves the building. The back key only reaches this page if no other page of the building is open.</summary>
    public override bool tryBack()
    {
        back();
        return true;
    }

    protected override void _init_() => setAnimationTransition(TRANSITION_SHOW, SHOW_ANIM_NAME);

    protected override void _prepare_() => AudioManager.Instance.EnterAudioBus(bus);

    protected override void Follow(Following on) => on.Hear(backEvent, back);

    protected override void _showEnd()
    {
        resting = Camera.Main;
        resting?.Enabled = false;

        // The greeting can open other pages, which must appear on top of this page. So greet only after this page has been marked as shown.
        CallLater(0, Greet);
    }

    protected override void _submit_()
    {
        CancelLater(Greet);
        resting.Alive()?.Enabled = true;
        resting = null;
        AudioManager.Existing?.LeaveAudioBus(bus);
    }

    /// <summary>Shows a random greeting. Cities of the player's own country have other greetings than foreign ones.</summary>
    protected virtual void Greet()
    {
        var visit = Visit;
        WorldData.Instance.GetCity(Player.CurrentCityId, city =>
        {
            if (visit != Visit)
                return;
            var row = DialogCityBuildingDialogTable.Instance.findByType(building);
            var dialogs = (city.Force == Player.ForceId ? row?.CampCityDialogs : row?.OtherCityDialogs) ?? [];
            Say(dialogs.Length > 0 ? dialogs[Chance.Any.Next(dialogs.Length)] : 0);
        }, isReq: true);
    }

    protected virtual void Say(int dialog, Func<string, string>? fill = null)
    {
        var visit = Visit;
        MenuHelper.ShowDialogPage(dialog, () =>
        {
            if (visit == Visit)
                Greeted();
        }, contentProccessor: fill, bioBtnCallBack: static () => { });
    }

    /// <summary>Called after the greeting, to open the building's first page.</summary>
    protected abstract void Greeted();
}
