/*
 * Hosts the rank page and the office page as subpages of one popup. It opens on the rank tab. The
 * office tab first asks the server for the offices of the player's rank and is marked and opened
 * only when the reply arrives. Leaving closes the open subpage before the city hall entry is
 * shown.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Court;

/// <summary>Two tabs that switch between the rank page and the office page.</summary>
public sealed class CityCityHallTitlePanel : PopupPage
{
    public UIButtonName RankButton;
    public UIButtonName TitleButton;
    public Button BackButton;

    private readonly SubPages tabs = new();

    protected override void _init_()
    {
        LeaveBy(BackButton.Node);
        Events.Of(RankButton).Click.Set(ShowRank);
        Events.Of(TitleButton).Click.Set(ShowOffices);
    }

    protected override void _prepare_() => SetButtonState(isRank: true);

    protected override void _showEnd() => CallLater(0, ShowRank);

    protected override void _submit_()
    {
        // The call queued by _showEnd may still be waiting if the popup closes quickly, and would
        // then open a tab on a closed popup.
        CancelLater(ShowRank);

        // Close the page of the selected tab.
        tabs.Switch("");
    }

    protected override void Leave() => tabs.Close(() =>
    {
        MenuHelper.SwitchCityHall(Const.Menu.PAGE_CITY_CITY_HALL_ENTRY);
        base.Leave();
    });

    private void SetButtonState(bool isRank) => UIButtonName.MarkChosen([RankButton, TitleButton], isRank ? 0 : 1);

    private void ShowRank()
    {
        if (tabs.Current == Const.Menu.PAGE_CITY_CITY_HALL_TITLE_RANK)
            return;
        SetButtonState(isRank: true);
        tabs.Switch(Const.Menu.PAGE_CITY_CITY_HALL_TITLE_RANK);
    }

    private void ShowOffices()
    {
        // Without a rank there are no offices to ask for, so the click does nothing.
        if (tabs.Current == Const.Menu.PAGE_CITY_CITY_HALL_TITLE_TITLE || Player.RankId == 0)
            return;
        this.Ask(MessageId.ReqRankTitle, new ReqRankTitle { Rank = (uint)Player.RankId }, (RankTitleAck offices) =>
        {
            SetButtonState(isRank: false);
            tabs.Switch(Const.Menu.PAGE_CITY_CITY_HALL_TITLE_TITLE, new ApplyOfficeInfo(offices, null));
        });
    }
}
