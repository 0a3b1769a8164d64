/*
 * Filters the fixed lists in ActivityEntry down to what is on offer, and builds a tab for each
 * board and a button for each offer. Follow subscribes to calendar and tip events and then calls
 * ShowActivities, which rebuilds both lists and selects a tab. Board.Activity carries the selected
 * id from one rebuild to the next. Entries and buttons are paired by position, so an array and its
 * button list must change together. A tab shows its stages in Board, while an offer opens a page
 * of its own.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Game.World;
using NetMsg;
using CardType = NetMsg.CSGetDiscountAwardReq.Types.CardType;

namespace Hufu.Pages.Activities;

/// <summary>
/// Shows the running activities. Activities with stages have tabs on this page. Special offers, such as the monthly card, have buttons below the
/// tabs, which open separate pages. The page can be opened with the id of the activity to show first.
/// </summary>
public sealed class ActivityPanelUI : MenuPanel
{
    public Grid TabGrid;
    public ActivityButton TabTemplate;
    public Grid OfferGrid;
    public ActivityButton OfferTemplate;
    public StageBoard Board;
    public Node Nothing;

    /// <summary>Takes the player to the invaders on the world map. Hidden while there are none.</summary>
    public Button InvadersButton;

    /// <summary>
    /// Paired with tabs by index. Zip stops at the shorter list, so buttons beyond the last entry
    /// are ignored.
    /// </summary>
    private readonly List<ActivityButton> tabButtons = [];
    private readonly List<ActivityButton> offerButtons = [];
    private ActivityEntry[] tabs = [];
    private ActivityEntry[] offers = [];

    private static UITipsActive Tips => UIUpdateTips.Instance.uiTipsActive;

    /// <summary>
    /// Searched anew on each access. Null if there is no monster manager or it knows no monster at
    /// any of the camps.
    /// </summary>
    private static WorldMonster? Invaders => WorldData.Instance.BarbariansMonsters.Values.SelectMany(static legion => legion.PointPaths.Keys)
        .Select(static camp => WorldMonsterManager.Instance?.GetWorldMonster(WorldMonster.MonsterType.BARBARIANS_MONSTER, camp))
        .FirstOrDefault(static camp => camp != null);

    /// <summary>
    /// If the activity isn't listed, FirstOrDefault gives a default pair, whose button is null.
    /// </summary>
    public ActivityButton? ButtonOf(int activity) =>
        tabs.Zip(tabButtons).Concat(offers.Zip(offerButtons)).FirstOrDefault(entry => entry.First.Id == activity).Second;

    protected override void _init_() => InvadersButton.Click.Set(GoToInvaders);

    /// <summary>Selects the requested activity, or else one with an award to claim.</summary>
    protected override void _prepare_() => Board.Activity = InitialData as int?
        ?? Array.Find(ActivityEntry.Boards, static entry => Tips.GetActivityTipsState(entry.Tip))?.Id ?? 0;

    protected override void Follow(Following on)
    {
        on.Hear(Tips.OnCalendarChanged, ShowActivities);
        on.Hear(Const.UIEvents.EVENT_ACTIVITY_PANEL_BTNTIPS_UPDATE, ShowTips);
        on.Hear(Const.UIEvents.TIPS_ACTIVE_EVENT, ShowActivities);
        on.Hear(WorldData.Instance.OnBarbariansMonsterChange, ShowTips);
        on.Every(1, Tips.KeepUp);
        ShowActivities();
        // Comes after the subscriptions above, so that events sent during the check are heard
        // here.
        Tips.CheckAllActivityState(isSendEventToActPanel: true);
    }

    protected override void _showEnd()
    {
        // If the page was opened without an id, or with the id of a tab, nothing matches and no
        // offer opens.
        if (Array.Find(ActivityEntry.Offers, entry => InitialData as int? == entry.Id) is { } wanted)
            Open(wanted);
    }

    /// <summary>
    /// An entry without a page is shown by the board, so only the others need an existing page. The
    /// first recharge offer disappears once its reward has been received.
    /// </summary>
    private static bool IsListed(ActivityEntry entry) => Tips.IsOffered(entry.Id) && (entry.Page.Length == 0 || Door.Exists(entry.Page))
        && !(entry.Id == ActivityId.FirstRecharge && Player.GetFirstRechargeReward);

    private static void List(ActivityEntry[] entries, List<ActivityButton> buttons, ActivityButton template, Grid grid, Action<ActivityEntry> choose)
    {
        buttons.ShowCopies(entries, template, grid, (button, entry) =>
        {
            button.Name.Text = entry.Name;
            button.Icon.SpriteName = entry.Icon;
            // Set on every rebuild, because the button at this position may now stand for another
            // entry.
            Events.Of(button).Click.Set(() => choose(entry));
        });

        Label.Match([.. buttons.Take(entries.Length).Select(static button => button.Name)]);
    }

    private static void GoToInvaders()
    {
        if (Invaders is not { } camp)
            return;
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CLOSE_WORLD_UI_ACTIVITY);
        Util.MoveToTargetPosition(camp.Node.Position);
    }

    private void ShowActivities()
    {
        tabs = Array.FindAll(ActivityEntry.Boards, IsListed);
        offers = Array.FindAll(ActivityEntry.Offers, IsListed);
        List(tabs, tabButtons, TabTemplate, TabGrid, Choose);
        // A single tab leaves nothing to choose, so the tabs are hidden and only the board
        // remains.
        TabGrid.Node.Active = tabs.Length > 1;
        List(offers, offerButtons, OfferTemplate, OfferGrid, Open);
        Board.Node.Active = tabs.Length > 0;
        Nothing.Active = tabs.Length == 0;
        // Keeps the current selection if it is still listed, or else falls back to the first tab.
        if (tabs.Length > 0)
            Choose(Array.Find(tabs, entry => entry.Id == Board.Activity) ?? tabs[0]);
        ShowTips();
    }

    private void ShowTips()
    {
        foreach (var (entry, button) in tabs.Zip(tabButtons).Concat(offers.Zip(offerButtons)))
            button.Tip.Active = Tips.GetActivityTipsState(entry.Tip);
        InvadersButton.Node.Active = Invaders != null;
    }

    private void Choose(ActivityEntry chosen)
    {
        // Select must be assigned in the tab template. Offer buttons never get here, so theirs may
        // be null.
        foreach (var (entry, button) in tabs.Zip(tabButtons))
            button.Select!.Active = button.Name.OnLight = entry == chosen;
        Board.Show(chosen.Id);
    }

    private void Open(ActivityEntry offer)
    {
        // Both cards share one page, which tells them apart by the data passed to it. The week
        // card's page opens only when the server's reply has arrived.
        if (offer.Id == ActivityId.MonthCard)
            MenuManager.Instance.showPage(offer.Page, CardType.Month);
        else if (offer.Id == ActivityId.WeekCard)
            this.Ask(NetHelper.reqQueryDiscountCardInfo, (SCQueryDiscountCardInfoAck card) => MenuManager.Instance.showPage(offer.Page, card));
        else
            MenuManager.Instance.showPage(offer.Page);
    }
}
