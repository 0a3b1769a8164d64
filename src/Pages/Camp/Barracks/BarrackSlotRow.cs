/*
 * Draws one barracks slot from its BarrackSoldier record. Show derives the slot's condition
 * (locked, free, training or finished) and sets the buttons, status text and progress from it. The
 * row handles no clicks itself: CampBarrackSoliderListUI attaches the handlers and calls Show
 * again and again, so Slot holds the latest record.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Pages.Camp;

/// <summary>One slot of the barracks, with a button for the one action that is possible now.</summary>
public sealed class BarrackSlotRow : Component
{
    public Sprite Icon;
    public Label Title;
    public Label Status;
    public ProgressBar Progress;
    public Label LeftTime;
    public Button LockButton;
    public Button TrainButton;
    public Button SpeedUpButton;
    public Button CollectButton;

    public BarrackSoldier Slot { get; private set; } = new();

    /// <summary>The level of the barracks that unlocks the slot.</summary>
    public int RequiredLevel => int.TryParse(CampBarrackListTable.Instance.find(row => row.ID == Slot.Id)?.Condition, out var level) ? level : 0;

    public void Show(BarrackSoldier slot)
    {
        Slot = slot;
        // Only a LockState of 1 counts as unlocked; any other value shows the lock.
        var isLocked = slot.LockState != 1;
        var isTraining = BarrackSlots.IsTraining(slot);
        var isFinished = BarrackSlots.IsFinished(slot);
        Title.Text = Util.Fill("LOC_UI_CAMP_SLOT_NAME", slot.Id);
        Icon.SpriteName = isLocked ? "Lock" : "CampRecruit";
        LockButton.Node.Active = isLocked;
        // RequiredLevel is 0 if the slot has no table row or its condition isn't a number, so such
        // a slot is not held back by the level.
        var isTooEarly = House.Barrack.Level < RequiredLevel;
        LockButton.LooksDisabled = isTooEarly;
        TrainButton.Node.Active = !isLocked && slot.OutputData == 0;
        SpeedUpButton.Node.Active = Progress.Node.Active = isTraining;
        CollectButton.Node.Active = isFinished;
        if (isLocked && isTooEarly)
            Status.Text = Util.Fill("LOC_UI_CAMP_SLOT_CONDITION", RequiredLevel);
        else if (isLocked)
            Status.Text = Util._T("LOC_UI_CAMP_SLOT_CONDITION_MET");
        else if (isTraining)
            Status.Text = Util.Fill("LOC_UI_CAMP_BARRACK_TRAINING", slot.OutputData);
        else if (isFinished)
            Status.Text = Util.Fill("LOC_UI_CAMP_SLOT_READY", slot.OutputData);
        else
            Status.Text = Util.Fill("LOC_UI_CAMP_SLOT_FREE", Util.CalculateMax() * Recruiting.Unit);
        if (!isTraining)
            return;
        // OutputData includes the bonus soldiers, but the training time depends only on the
        // soldiers ordered, so the bonus share is taken off first.
        var ordered = slot.OutputData - Bonus.OfSoldiers.ShareOf((int)slot.OutputData);
        // The cast to float keeps parts of a unit. With 300 ordered and a SoldiersTime of 60, the
        // whole training takes 180; with 45 left, the bar stands at 1 - 45 / 180 = 0.75.
        var whole = (float)ordered / Recruiting.Unit * (Recruiting.Level?.SoldiersTime ?? 0);
        Progress.Value = 1 - BarrackSlots.LeftTime(slot) / whole;
        LeftTime.SetClock(BarrackSlots.LeftTime(slot));
    }
}
