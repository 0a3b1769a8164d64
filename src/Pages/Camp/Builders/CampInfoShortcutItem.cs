using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>One upgrade slot. A building that is being upgraded occupies the slot; otherwise the slot is free or for sale.</summary>
public sealed class CampInfoShortcutItem : Component
{
    /// <summary>Y position of the name when the remaining time is shown below it.</summary>
    private const float BusyNameHeight = 16;

    /// <summary>Number of the upgrade slot, from 1 to 4.</summary>
    public int Slot = 1;

    /// <summary>
    /// Despite its name, this is shown if the slot is already unlocked. While the slot is locked, <see cref="UnLockObj"/> is shown.
    /// </summary>
    public Node LockObj;

    public Button UnLockObj;

    public Label LevelUpLabel;
    public Label LevelUpTimeLabel;
    public Button LevelUpClearCDBtn;

    /// <summary>Shown if the player can buy this upgrade slot now.</summary>
    public Node State1;

    /// <summary>Shown if the player can't buy this upgrade slot yet, because the slot before it is still locked.</summary>
    public Node State2;

    public Label PriceNum;

    private CampType? shown;

    public CampType LevelUpType => shown ?? CampType.NonCampType;

    public static int? PriceOf(int slot) => CampBuildingUpgradePosTable.Instance.find(row => row.ID == slot)?.Money;

    public void ShowLock()
    {
        var isOpen = House.IsSlotOpen(Slot);
        var isNext = House.IsSlotOpen(Slot - 1);
        LockObj.Active = isOpen;
        UnLockObj.Node.Active = !isOpen;
        UnLockObj.Disabled = !isNext;
        State1.Active = isNext;
        State2.Active = !isNext;
        PriceNum.SetNumber(PriceOf(Slot) ?? 0);
    }

    public void Show(CampType kind)
    {
        var house = new House(kind);
        var isBusy = kind != CampType.NonCampType;
        if (isBusy)
            LevelUpTimeLabel.SetClock(house.LeftTime, Util._T("LOC_UI_CAMP_SHORTCUT_TIME_DESC"));
        if (shown == kind)
            return;
        shown = kind;
        LevelUpLabel.Text = isBusy ? $"[FFE48D]{house.Name}[-]" : $"{Verdict.Good}{Util._T("LOC_UI_CAMPINFOSHORTCUTUI_BUILDING_NOT_BUSY")}[-]";
        LevelUpLabel.Node.SetY(isBusy ? BusyNameHeight : 0);
        LevelUpTimeLabel.Node.Active = LevelUpClearCDBtn.Node.Active = isBusy;
    }
}
