using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>
/// The four upgrade slots, in a panel that slides in from the edge of the screen. Each slot allows one upgrade at a time. Two are available from the
/// start, the others can be bought.
/// </summary>
public sealed class CampInfoShortcutUI : PagePart
{
    private const float SlideSeconds = 0.5f;

    /// <summary>The handle that opens and closes the panel.</summary>
    public Button ColliderObject;

    public Node Background;
    public CampInfoShortcutItem[] ItemSlots;
    public CampSpeedUpPanel CampSpeedUpPanel;

    /// <summary>Position of the panel while it is open.</summary>
    public Vector3 ShowPosition;

    public Vector3 HidePosition;

    public bool IsShortcutShow { get; private set; }

    /// <summary>Opens or closes the panel.</summary>
    public void OnClickColliderObject()
    {
        IsShortcutShow = !IsShortcutShow;
        PositionTween.Begin(Background, SlideSeconds, IsShortcutShow ? ShowPosition : HidePosition).Easing = Easing.InOutBack;
    }

    protected override void OnWake()
    {
        ColliderObject.Click.Set(OnClickColliderObject);
        foreach (var slot in ItemSlots)
        {
            slot.UnLockObj.Click.Set(() => OnClickLockBtn(slot.Slot));
            slot.LevelUpClearCDBtn.Click.Set(() => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CAMP_CLEARCD, new Const.ClearCDByCampType(slot.LevelUpType)));
        }
    }

    protected override void Follow(Following on) => on.Hear(Player.OnCampStateChanged, Refresh);

    protected override void Refresh()
    {
        foreach (var slot in ItemSlots)
            slot.ShowLock();
    }

    protected override void OnUpdate()
    {
        var next = 0;
        foreach (var kind in House.Camp.CampStates.Keys)
        {
            if (next < ItemSlots.Length && new House(kind).IsRising)
                ItemSlots[next++].Show(kind);
        }

        while (next < ItemSlots.Length)
            ItemSlots[next++].Show(CampType.NonCampType);
    }

    private void OnClickLockBtn(int slot)
    {
        if (!House.IsSlotOpen(slot - 1))
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_BUILDING_LOCK_TIP"));
        else if (CampInfoShortcutItem.PriceOf(slot) is { } price)
            Good.OfferForGold(price, "LOC_UI_CAMP_SHORTCUT_OPEN_SLOT_DESC", Buy);

        void Buy() => this.Ask(MessageId.CSCampBuyBuildingUpgradePos, new CSCampBuyBuildingUpgradePos { Pos = (uint)slot }, Refresh);
    }
}
