/*
 * Leads from the tavern to the soul shop or to recruiting. Leaving normally returns to the
 * street's info page, while recruiting closes the tavern through MakeWayFor with the recruiting
 * page as the target. That page opens only after the requested data has been fetched.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>The tavern, which leads to the heroes for hire and to the soul shop.</summary>
public sealed class CityStreetTavernUI : PopupPage
{
    public Label TitleLabel;
    public Button FeastButton;
    public Button RecruitButton;
    public Button BackButton;

    protected override void _init_()
    {
        LeaveBy(BackButton.Node);
        FeastButton.Click.Set(OpenSoulShop);
        RecruitButton.Click.Set(OpenRecruiting);
    }

    /// <summary>
    /// Answers by filling in the question object that came with the event, so the sender can read
    /// the button and panel from it.
    /// </summary>
    protected override void FollowAlways(Following on) => on.Hear<Const.MainUIGoalGetButton>(
        Const.UIEvents.EVENT_MAIN_UI_GOAL_GET_STREET_TAVERN_FEAST_BTN, question =>
        {
            question.Button = FeastButton.Node;
            question.Panel = Node.Get<Panel>();
        });

    protected override void _prepare_() => TitleLabel.Text = CurrentCity.Title("LOC_UI_CITY_STREET_TAVERN_NAME");

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.DATA_CITY_BUILDING_STREET_TAVERN_UI_RECRUIT_BUTTON, RecruitButton);
        this.ShowGuide(Guide.DATA_CITY_BUILDING_STREET_TAVERN_UI_FEAST_BUTTON, FeastButton);
        this.TellGuide(Guide.EVENT_CITY_STREET_TAVERN_SHOW_END);
    }

    protected override void Leave() => MakeWayFor(Const.Menu.PAGE_CITY_STREET_ENTRY);

    private void MakeWayFor(string page)
    {
        // Calls the base method, because this class's own Leave calls MakeWayFor and would recurse
        // without end.
        base.Leave();
        MenuManager.Instance.showPage(page);
    }

    private void OpenSoulShop()
    {
        this.TellGuide(Guide.EVENT_CITY_STREET_TAVERN_CLICK_FEAST_BUTTON);
        MenuHelper.ShowSoulShop();
    }

    /// <summary>
    /// Opens the recruiting page. First requests which of the city's own heroes are already hired, then which heroes are passing through.
    /// </summary>
    private void OpenRecruiting()
    {
        this.TellGuide(Guide.EVENT_CITY_STREET_TAVERN_CLICK_RECRUIT_BUTTON);
        // A city without rows in the recruiting table has no heroes of its own to ask about, so
        // the first request is skipped and FetchGuests runs at once.
        var ids = RecruitRecruitTable.Instance.findByCity(Player.CurrentCityId).ConvertAll(static row => row.ID);
        if (ids.Count == 0)
            FetchGuests();
        else
            MenuHelper.Fetch(MessageId.ReqRecruitedHero, Player.OnRecruitStatusChanged, () => NetHelper.reqRecruitedHero(ids), FetchGuests);

        // Closing the tavern is part of the callback, so it stays open while the shop data is
        // being fetched.
        void FetchGuests() => MenuHelper.FetchShop(Const.Shops.SHOP_HERO, () => MakeWayFor(Const.Menu.PAGE_CITY_STREET_TAVERN_RECRUIT));
    }
}
