/*
 * Lists the barracks' slots and carries out what the player does with them. Show hands each row
 * its current record when the page opens, when the camp's state changes and once a second. The
 * buttons of the rows unlock a slot, open the page that orders a batch, speed up the training or
 * collect the soldiers; the last two share their rules with the camp page through Recruiting.
 */
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;
using Shareproto;

namespace Hufu.Pages.Camp;

/// <summary>The slots of the barracks. Each has to be unlocked once and then trains one batch at a time.</summary>
public sealed class CampBarrackSoliderListUI : PopupPage
{
    public Node ColliderObject;
    public Button CloseButton;
    public Image Drill;
    public Label Reserve;
    public BarrackSlotRow[] Slots;

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton.Node);
        foreach (var row in Slots)
        {
            // The handlers are set once, but Show keeps replacing the row's record. They therefore
            // read row.Slot at the click; a record taken here would be the empty one that the row
            // starts with.
            row.LockButton.Click.Set(() => Unlock(row));
            row.TrainButton.Click.Set(() => MenuManager.Instance.showPage(Const.Menu.PAGE_CAMP_BARRACK_SOLDIERS, (int)row.Slot.Id));
            row.SpeedUpButton.Click.Set(() => Hasten(row.Slot));
            row.CollectButton.Click.Set(() => Collect(row.Slot));
        }
    }

    protected override void _prepare_()
    {
        Drill.Texture = CampPainting.Of("Drill");
        Show();
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnCampStateChanged, Show);
        // Time left runs down without any change of state, so the clocks and bars need a redraw
        // each second, which also turns a finished slot's button to collecting.
        on.Every(1, Show);
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.DATA_CAMP_BARRACK_SOLDIERS_LIST_CLOSE_BTN, CloseButton);
        this.ShowGuide(Guide.DATA_CAMP_BARRACK_SOLDIERS_LIST_LOCK_BTN, Slots[0].LockButton);
        this.ShowGuide(Guide.DATA_CAMP_BARRACK_SOLDIERS_LIST_BAR_SOLIDER_BTN, Slots[0].TrainButton);
        this.ShowGuide(Guide.DATA_CAMP_BARRACK_SOLDIERS_LIST_SPEED_UP_BTN, Slots[0].SpeedUpButton);
        this.TellGuide(Guide.EVENT_CAMP_BARRACK_SOLDIERS_LIST_SHOW_END);
    }

    protected override void Leave()
    {
        base.Leave();
        this.TellGuide(Guide.EVENT_CAMP_BARRACK_SOLDIERS_LIST_CLOSE);
    }

    private void Show()
    {
        Reserve.Text = Util.Fill("LOC_UI_CAMP_RESERVE", Recruiting.Reserve, Recruiting.Level?.SoliderMaxLimit ?? 0);
        var slots = BarrackSlots.All;
        for (var i = 0; i < Slots.Length; i++)
        {
            // The layout has a fixed number of rows. Rows without a slot are hidden, and slots
            // beyond the last row are not shown.
            Slots[i].Node.Active = i < slots.Count;
            if (i < slots.Count)
                Slots[i].Show(slots[i]);
        }
    }

    private void Unlock(BarrackSlotRow row)
    {
        if (House.Barrack.Level < row.RequiredLevel)
        {
            // While the level is too low, the row's status names the level required, so the same
            // text serves as the explanation.
            MenuHelper.ShowChatTooFastIndicator(row.Status.Text);
            return;
        }

        this.Ask(MessageId.ReqCampBarrackSoldierUnlock, new ReqCampBarrackSoldierUnlock { Id = row.Slot.Id }, () =>
        {
            // The guide points at the first slot's lock button, so only unlocking that slot is
            // reported to it.
            if (row == Slots[0])
                this.TellGuide(Guide.EVENT_CAMP_BARRACK_SOLDIERS_LIST_LOCK);
        });
    }

    private void Hasten(BarrackSoldier slot) => Recruiting.OfferHaste(
        this,
        Util.GetCDNumberByTime(BarrackSlots.LeftTime(slot)),
        () => BarrackSlots.GetCanSpeedUpIds().Where(id => id == slot.Id),
        () => this.TellGuide(Guide.EVENT_CAMP_BARRACK_SOLDIERS_LIST_SPEEDUP));

    private static void Collect(BarrackSoldier slot)
    {
        // With a full reserve, HasRoom tells the player and nothing is sent. After a successful
        // collection, the event lets CampDrill march the squad off or change its sounds.
        if (Recruiting.HasRoom())
            MenuManager.Instance.Ask(MessageId.ReqGetCampOut, Recruiting.Call([slot.Id]), static () => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CAMP_ALL_RECEIVE));
    }
}
