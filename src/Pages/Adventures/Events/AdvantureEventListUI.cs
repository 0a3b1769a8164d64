/*
 * Keeps a sorted snapshot of the player's adventures and shows it in a list whose rows are reused
 * while scrolling. UpdateUI takes a new snapshot whenever the adventure data changes, and a tick
 * each second looks for adventures whose time has run out and refreshes the visible countdowns.
 * Clicks on a row are passed on to the adventure data or, for a shorter wait, to an offer with a
 * price.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using Adventure = Hufu.Game.State.AdvantureDataNew.EventData;

namespace Hufu.Pages.Adventures;

/// <summary>All adventures of the player in this order: finished, expired, in progress, waiting.</summary>
public sealed class AdvantureEventListUI : PopupPage
{
    /// <summary>
    /// The position in this array is the sort key. A state that is missing here would get -1 and
    /// come before all others.
    /// </summary>
    private static readonly NewAdvEventState[] order =
        [NewAdvEventState.FINISHED, NewAdvEventState.EXPIRED, NewAdvEventState.DOING, NewAdvEventState.OCCURS, NewAdvEventState.NOT_INVESTIGATED];

    public Node BoxCollider;
    public Button CloseButton;
    public UIBetterWrapContent EventWrapContent;
    public Button OneKeyReceiveBtn;

    private List<Adventure> adventures = [];

    private static AdvantureDataNew AdvData => Player.AdvDataNew;

    protected override void _init_()
    {
        LeaveBy(BoxCollider, CloseButton.Node);
        OneKeyReceiveBtn.Click.Set(static () => AdvData.ReceiveAwards());
        EventWrapContent.onUpdateItem = cell => Fill(cell.trans.Get<AdvantureEventTemplete>()!, adventures[cell.actualIndex]);
    }

    protected override void _prepare_() => UpdateUI(fromStart: true);

    protected override void Follow(Following on)
    {
        on.Hear([AdvData.OnGetAdvantureInfo, AdvData.OnRemoveEvent, AdvData.OnEventChange], UpdateInfoUI);
        on.Hear(Const.UIEvents.ADVNTURE_GOV_EVENT_SUCCESS_EVENT, () => UpdateUI(fromStart: false));
        on.Every(1, Tick);
    }

    private void Fill(AdvantureEventTemplete row, Adventure adventure)
    {
        row.Show(adventure);
        // Rows are reused for other adventures, so the handlers are set with every fill. Otherwise
        // a button would act on the adventure that the row showed before.
        row.GoToBtn.Click.Set(() => OnClickGoToButton(adventure));
        row.ClearCDBtn.Click.Set(() => OnClickClearBtn(adventure));
    }

    private void UpdateUI(bool fromStart)
    {
        var before = adventures.Count;
        // Adventures with the same state keep the order in which getEvents returns them. The new
        // list must be in place before Show, because the rows read it by index.
        adventures = [.. AdvData.getEvents().OrderBy(static adventure => Array.IndexOf(order, adventure.Status))];
        // Jumps back to the top if the list has become shorter, for example from 8 to 7 entries;
        // otherwise the scroll position is kept.
        EventWrapContent.Show(adventures.Count, fromStart || adventures.Count < before);
        OneKeyReceiveBtn.Disabled = AdvData.getEventsOfCanRec().Count == 0;
    }

    private void UpdateInfoUI()
    {
        UpdateUI(fromStart: false);
        // Closes the page once the last adventure is gone. Opening the page skips this check, so
        // it can be opened empty.
        if (adventures.Count == 0)
            Leave();
    }

    private void Tick()
    {
        var hasEnded = false;
        // The operator |= doesn't short-circuit, so RunOut is called for every adventure even
        // after one has ended.
        foreach (var adventure in adventures)
            hasEnded |= AdvData.RunOut(adventure);
        if (hasEnded)
            UpdateInfoUI();
        foreach (var cell in EventWrapContent.Items)
        {
            if (cell.trans.Active)
                cell.trans.Get<AdvantureEventTemplete>()!.UpdateTime();
        }
    }

    private void OnClickGoToButton(Adventure shown)
    {
        // Looks the adventure up again, since it may have been removed after the row was filled.
        // In that case the click does nothing.
        if (AdvData.getEvent(shown.WareId, shown.EventId) is not { } adventure)
            return;
        AdvData.AdvEventDealWith(adventure, isDialogEnd: false);

        // Close the list if the adventure takes the player elsewhere, for example to a resource point on the map.
        if (adventure is { Time: > 0, IsOver: false, BaseData: { Type: not NewAdvEventType.AWARD, SubType: > NewAdvEventSubType.DISPATCH_GOVER_CITIES } })
            Leave();
    }

    private void OnClickClearBtn(Adventure adventure)
    {
        // Left is handed over as a function, so the remaining time can be read again while the
        // offer is open. Nothing is offered if the wait is already over.
        if (Left() > 0)
            RestPrice.OfferOrRecharge(Left, Finish, "LOC_UI_COMMON_REFRESH_ADV_CD");

        int Left() => AdvData.GetEventLeftTime(adventure);

        void Finish() => this.Ask(
            MessageId.ClearEventCdReq, new ClearEventCdReq { Wid = (uint)adventure.WareId, Eid = (uint)adventure.EventId }, () => UpdateUI(true));
    }
}
