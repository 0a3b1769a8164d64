using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Court;

/// <summary>
/// The mansion in which a city's heroes stay. The background is a yard while the list of heroes is open, and a room while a page about a single hero
/// is open.
/// </summary>
public sealed class CityMansionUI() : BuildingPage(CityBuildingType.MANSION, AudioBus.MANSION, Const.UIEvents.EVENT_BUILDING_CITY_MANSION_BACK)
{
    public Image ActionBackground;

    private readonly SubPages subPages = new();

    public string CurrentSubPage => subPages.Current ?? "";

    /// <summary>
    /// Opens another page inside the mansion, in place of the one that is open there. With an empty name, only closes the open one.
    /// </summary>
    public void switchSubPanel(string page, int heroClass)
    {
        subPages.Switch(page, heroClass);
        if (page.Length == 0)
            return;
        var isWithHost = page != Const.Menu.PAGE_CITY_MANSION_HEROES;
        ActionBackground.Node.Active = isWithHost;
        if (isWithHost)
            ActionBackground.Texture = Host.Of(heroClass).Room;
    }

    public override void back() => subPages.Close(base.back);

    protected override void _init_()
    {
        base._init_();
        setAnimationTransition(TRANSITION_HIDE, "@" + SHOW_ANIM_NAME);
    }

    protected override void _prepare_()
    {
        base._prepare_();
        ActionBackground.Node.Active = false;
    }

    protected override void Follow(Following on)
    {
        base.Follow(on);
        on.Hear<Const.CityMansionSwitchPanel>(Const.UIEvents.EVENT_BUILDING_CITY_MANSION_SWITCH, wish => switchSubPanel(wish.panelName, wish.classId));
    }

    protected override void _showEnd()
    {
        base._showEnd();
        this.ShowGuide(DATA_CITY_MANSION_SHOW_END, ActionBackground);
        this.TellGuide(Const.TutorialChapter.CHAPTER_HERO_CHALLENGE_OPERATION_DATA);
    }

    protected override void _submit_()
    {
        // Close the page that is open inside the mansion.
        subPages.Switch("");
        base._submit_();
    }

    protected override void Greeted()
    {
        if (!this.GuideTakesOver(EVENT_CITY_MANSION_ENTER_MANSION))
            switchSubPanel(Const.Menu.PAGE_CITY_MANSION_HEROES, 0);
    }
}
