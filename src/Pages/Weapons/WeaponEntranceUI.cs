/*
 * Leads to the forge and to the list of weapons, and marks each button with a tip taken from the
 * shared UIUpdateTips. Follow subscribes ShowTips to changes of items, coins and weapons and to
 * the red point event, then calls it once for the first display.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;

namespace Hufu.Pages.Weapons;

/// <summary>The first page of the weapons, with buttons to the forge and to the armoury.</summary>
public sealed class WeaponEntranceUI : PopupPage
{
    public Button BackButton;
    public Button CreateButton;
    public Node CreateTip;
    public Button ListButton;
    public Node ListTip;

    protected override void _init_()
    {
        LeaveBy(BackButton.Node);
        Door.Lead(CreateButton, Const.Menu.PAGE_WEAPON_FORGE_MAIN);
        Door.Lead(ListButton, Const.Menu.PAGE_WEAPON_LIST);
    }

    protected override void Follow(Following on)
    {
        on.Hear([Player.OnItemsChanged, Player.OnNormalMoneyChanged, Player.WeaponData.OnUpdateAllWeapons], ShowTips);
        // WeaponForgeMainUI sends this event when it prepares itself, so the tips are updated even
        // though no item, coin or weapon has changed.
        on.Hear(Const.UIEvents.EVENT_WEAPON_ENTRANCE_REDPOINT_CHANGE, ShowTips);
        ShowTips();
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.EVENT_GODSOLIDER_ENTER_CREATE_BTN_DATA, CreateButton);
        this.ShowGuide(Chapter.CHAPTER_EQUIPFORGE_WEAPON, CreateButton);
        this.ShowGuide(Guide.EVENT_WEAPON_ENTRANCE_LIST_BTN_DATA, ListButton);
        this.ShowGuide(Chapter.CHAPTER_EQUIPSTRENGTHEN_WEAPON_LIST, ListButton);
        this.TellGuide(Chapter.CHAPTER_EQUIPSTRENGTHEN_MAIN_UI_GRID);
        // This step belongs to the main page, so it is told under that page's name instead of this
        // one.
        Guiding.Tell(Const.Menu.PAGE_MAIN, Chapter.CHAPTER_EQUIPFORGE_MAIN_UI_GIRD);
    }

    protected override void _submit_() => MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_TIPS);

    private void ShowTips()
    {
        var tips = UIUpdateTips.Instance.uiTipWeapon;
        // The two flags are read only after this call; keep that order.
        tips.GetWeaponMainUITips();
        CreateTip.Active = tips.WeaponForgeTips;
        ListTip.Active = tips.WeaponListTips;
    }
}
