/*
 * Keeps the camp's adventure buttons, countdown and yard visitors in step with the player's
 * adventure data. Follow subscribes to the data's events and starts a one-second tick: events lead
 * to Refresh or CheckCampChallenge, the tick to UpdateAdvTime. CheckCampChallenge assigns waiting
 * events to figures and records them in visitors. A click on a figure looks its event up there,
 * stores it in askedEvent and sends a request, and onAdvantureAck finishes the exchange by
 * starting the dialog and hiding the figure.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Camp;

/// <summary>
/// The adventures in the camp: how often the player can still ask for a new one, the list of adventures, and the visitors in the yard.
/// </summary>
public sealed class CampAdventures : PagePart
{
    /// <summary>The camp's visitors are stored under this id.</summary>
    private const int PaeesiveWareId = 3;

    public Button Qiyu;
    public Label AdvNumberLabel;
    public Label AdvNumTime;
    public Button ToggleBtn;
    public Label LabelNum;
    public Node AdvEvtRedPaint;
    public Node AdvEvtRPaint2;
    public SpriteAnimation[] AdvEvtBtn;

    /// <summary>
    /// Positions of the visitors in the yard, one for each kind of visitor. The order is: challenger, deserter, farmer, all others.
    /// </summary>
    public Node[] Spots;

    /// <summary>
    /// Maps each figure in use to the id of its event. CheckCampChallenge rebuilds it; the click
    /// and answer handlers read it.
    /// </summary>
    private readonly Dictionary<Node, int> visitors = [];
    /// <summary>
    /// Number of adventures at the last Refresh. OnToggleBtn uses it to keep an empty list from
    /// opening.
    /// </summary>
    private int eventNum;
    private int currentWare;
    /// <summary>
    /// Visits left and their maximum for currentWare, or null until a matching entry has been
    /// found.
    /// </summary>
    private (int Left, int Most)? visits;
    /// <summary>
    /// Event whose answer is still awaited, or null if there is none.
    /// </summary>
    private int? askedEvent;

    private static AdvantureDataNew AdvDataNew => Player.AdvDataNew;

    /// <summary>
    /// Tells the tutorial which button to highlight. If an award is waiting, this is the button for the list of adventures. Otherwise, it is the
    /// button for a new adventure.
    /// </summary>
    public void OfferToGuide() => this.ShowGuide(
        Const.TutorialChapter.CHAPTER_ADVANTURE_CAMP, AdvDataNew.GetIsHaveCompleteAdvEvent() ? ToggleBtn : Qiyu);

    /// <summary>Shows the waiting visitors in the yard.</summary>
    public void CheckCampChallenge()
    {
        // Until the beginner's tutorial is complete, the figures stay as they are.
        if (!TutorialSystem.Instance.IsCompleteNewGuide())
            return;
        // An inactive or missing entry counts as no visitors, so the loop below hides all figures.
        var waiting = AdvDataNew.getWareDataBgType(PaeesiveWareId) is { ActFlag: 1 } ware ? ware.PreEvents : [];
        visitors.Clear();
        for (var i = 0; i < AdvEvtBtn.Length; i++)
        {
            var figure = AdvEvtBtn[i];
            // With three figures and two waiting events, the third figure is hidden. Events beyond
            // the number of figures aren't shown.
            figure.Node.Active = i < waiting.Count;
            if (i >= waiting.Count)
                continue;
            // The number is an index into Spots, which therefore needs four entries. An id without
            // a table row gives null and ends up in the default case.
            var (spot, look) = NewAdvEventTable.Instance.findById(waiting[i])?.SubType switch
            {
                NewAdvEventSubType.LAND_CHALLENGE => (0, "shebing"),
                NewAdvEventSubType.RETREAT_DEFECTION => (1, "shebing"),
                NewAdvEventSubType.LAONONG_GIFTS => (2, "laoren"),
                _ => (3, "scholar"),
            };
            figure.Prefix = look;
            figure.Node.LocalPosition = Spots[spot].LocalPosition;
            figure.Node.Name = $"{PaeesiveWareId}_{waiting[i]}";
            visitors[figure.Node] = waiting[i];
        }
    }

    protected override void OnWake()
    {
        Door.To(Qiyu, Const.Menu.PAGE_ADVANTURE_UI, OnAdvButton);
        Door.To(ToggleBtn, Const.Menu.PAGE_ADVANTURE_EVENT_LIST_UI, OnToggleBtn);
        foreach (var figure in AdvEvtBtn)
            Events.Of(figure).Click.Set(OnClickCampChallenge);
    }

    protected override void Follow(Following on)
    {
        // A request left over from earlier would otherwise make clicks on the same visitor be
        // ignored.
        askedEvent = null;
        on.Hear(AdvDataNew.OnGetAdvantureInfo, CheckCampChallenge);
        on.Hear([AdvDataNew.OnGetAdvantureInfo, AdvDataNew.OnRemoveEvent, AdvDataNew.OnEventApply], Refresh);
        on.Hear(Const.UIEvents.ADVNTURE_ADD_EVENT, Refresh);
        on.Hear<Const.AdvEventAck>(Const.UIEvents.ADVNTURE_NEW_ADV_EVENT_ACK, onAdvantureAck);
        // After an error the same visitor can be clicked again.
        on.Hear(Const.UIEvents.ADVNTURE_NEW_ADV_EVENT_ACK_ERROR, () => askedEvent = null);
        on.Hear<Const.MainUIGoalGetButton>(Const.UIEvents.EVENT_MAIN_UI_GOAL_GET_QIYU_BTN, getQiYuButtonData);
        on.Every(1, UpdateAdvTime);
    }

    protected override void Refresh()
    {
        eventNum = AdvDataNew.getEvents().Count;
        LabelNum.SetNumber(eventNum);
        UpdateAdvTime();
        if (TutorialSystem.Instance.GetData(Const.Menu.PAGE_CAMP, Const.TutorialChapter.CHAPTER_ADVANTURE_CAMP) != null)
            OfferToGuide();
    }

    private void OnAdvButton()
    {
        MenuManager.Instance.showPage(Const.Menu.PAGE_ADVANTURE_UI);
        this.TellGuide(Guide.EVENT_CAMP_CLICK_CAMP_ADV_BUTTON);
    }

    private static void onAdvantureAckOfEndDialog(AdvantureDataNew.EventData evt)
    {
        AdvDataNew.AdvEventDealWith(evt, isDialogEnd: true);
        // Awards are only dealt with here; events of other types are also applied.
        if (evt.BaseData.Type != NewAdvEventType.AWARD)
            AdvDataNew.applyEvent(evt.WareId, evt.EventId);
    }

    private void OnToggleBtn()
    {
        if (eventNum == 0)
            return;
        MenuManager.Instance.showPage(Const.Menu.PAGE_ADVANTURE_EVENT_LIST_UI);
        Guiding.Tell(Const.Menu.PAGE_ADVANTURE_UI, Const.TutorialChapter.CHAPTER_ADVANTURE_CAMP);
    }

    private void getQiYuButtonData(Const.MainUIGoalGetButton wanted)
    {
        // The sender gets its answer through the event object itself, which is filled in here.
        wanted.Button = Qiyu.Node;
        wanted.Panel = Node.GetInParents<Panel>();
    }

    private void UpdateAdvInquireNumber()
    {
        // Remembers the old value so that the label is only rewritten on a change, for example
        // from (2, 5) to (3, 5).
        var counted = visits;
        foreach (var ware in AdvDataNew.Events)
        {
            if (ware.ActFlag != 1 || NewAdvWareHouseTable.Instance.findById(ware.WID) is not { Type: NewAdvType.PROPRIETRESS or NewAdvType.MYSTERIOUS_MAN } row)
                continue;
            // Recover is called before UseCount is read; keep this order. If several entries
            // match, the last one determines currentWare and visits.
            AdvDataNew.Recover(ware.WID);
            currentWare = ware.WID;
            visits = (ware.UseCount, row.MaxNum);
        }

        if (visits != counted && visits is var (left, most))
            AdvNumberLabel.Text = AdvantureDataNew.CountOf(left, most);
    }

    private void UpdateAdvTime()
    {
        AdvEvtRedPaint.Active = AdvEvtRPaint2.Active = AdvDataNew.GetIsHaveCompleteAdvEvent();
        // Must run before the lines below, because it sets currentWare and visits.
        UpdateAdvInquireNumber();
        var left = AdvDataNew.GetLeftTime(currentWare);
        // The countdown is hidden when all visits are available, such as 5 of 5. While visits is
        // null, the comparison is false and it stays hidden too.
        AdvNumTime.Node.Active = left >= 1 && visits?.Left < visits?.Most;
        AdvNumTime.SetClock(left);
    }

    private void OnClickCampChallenge(Node figure)
    {
        // Ignores a repeated click on the visitor whose answer is still awaited.
        if (askedEvent == visitors[figure])
            return;
        askedEvent = visitors[figure];
        MenuHelper.ShowWaiting();
        NetHelper.reqNewAdvanture(PaeesiveWareId, visitors[figure]);
    }

    private void onAdvantureAck(Const.AdvEventAck answer)
    {
        // Skips answers that arrive while no visitor's request is pending.
        if (askedEvent == null)
            return;
        askedEvent = null;
        var id = (int)answer.evt.Eventid;
        // If the event isn't found, the dialog is skipped, but the visitor is still removed below.
        if (AdvDataNew.getEvent((int)answer.evt.Wareid, id) is { } evt)
            AdvDataNew.Introduce(evt, () => onAdvantureAckOfEndDialog(evt));
        // The &= can only hide figures. If 7 and 9 are waiting and 7 is answered, 9 keeps its
        // state, and a figure that is already hidden doesn't reappear.
        foreach (var (figure, visitor) in visitors)
            figure.Active &= visitor != id;
        AdvDataNew.removePassiveEvent(id);
    }
}
