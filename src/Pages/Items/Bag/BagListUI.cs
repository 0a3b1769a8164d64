using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Items;

/// <summary>The item stacks of one tab of the bag, with the actions for the selected stack.</summary>
public sealed class BagListUI : PopupPage
{
    public Button CloseButton;
    public ScrollView PropScrollView;
    public UIBetterWrapContent PropWrapContent;

    /// <summary>Painting of the place where the items of this tab are found. It fills the empty space below a short list.</summary>
    public Widget Scene;
    public Image Place;

    /// <summary>Shown if the tab has no items.</summary>
    public Node EmptyLabel;
    public Image EmptyPlace;
    public Label EmptyText;
    public Sprite Mark;

    /// <summary>Explains the kind of items that this tab is for, for example how to get them. Only shown while the tab is empty.</summary>
    public Label Hint;

    /// <summary>Leads from the weapons tab to the armoury, where weapons are kept.</summary>
    public Button GearButton;

    public Node PropInfo;
    public Label PropName;
    public Label PropDes;
    public Label PropNumber;
    public Image PropTexture;
    public Sprite PropFrame;
    public Sprite PropBg;
    public Button UseButton;
    public Button GetApproach;

    private List<LocalPropData> stacks = [];
    private int selectIndex;

    public IReadOnlyList<LocalPropData> Stacks => stacks;

    public LocalPropData? Selected => stacks.ElementAtOrDefault(selectIndex);

    private static List<LocalPropData> Unseen => UIUpdateTips.Instance.uiTipsBag.mPropList;

    protected override void _init_()
    {
        LeaveBy(CloseButton.Node);
        UseButton.Click.Set(() => BagUse.Begin(Selected!, Leave));
        GetApproach.Click.Set(OnClickGetWayButton);
        GearButton.Click.Set(OpenGear);
        PropWrapContent.onUpdateItem = OnUpdateScrollViewItem;
    }

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_BAG_UPDATE_LIST, () => RefreshPropList(isRefresh: false));
        on.Hear(Player.OnItemsChanged, OnItemsChanged);
        RefreshPropList(isRefresh: true);
    }

    /// <summary>Closes the whole bag and marks all items as seen.</summary>
    protected override void Leave()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CLOSE_BAG_PANEL_UI);
        Unseen.Clear();
        MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_TIPS);
    }

    /// <summary>
    /// Updates the list. If the player has used an item that contains a weapon, shows a tip, because no award page opens for weapons.
    /// </summary>
    private void OnItemsChanged(List<long> changed, List<long> fallen)
    {
        if (Selected is { BasePropData.Type: ItemType.ITEM_WEAPON } weapon && (weapon.Number == 0 || fallen.Contains(weapon.UID)))
            Tip.Say("LOC_BAG_WEAPON_ADDED", Util._T(weapon.BasePropData.Name));
        RefreshPropList(isRefresh: false);
    }

    /// <summary>Updates the list and keeps the selected stack. If the stack no longer exists, selects the one that is now at its index.</summary>
    /// <param name="isRefresh">True to select the first stack instead.</param>
    private void RefreshPropList(bool isRefresh)
    {
        var chosen = Selected;
        var tab = InitialData as BagTabType? ?? BagTabType.BAG_TAB_NULL;
        stacks = BagTabs.SelectProps(tab);
        if (isRefresh)
            selectIndex = 0;
        else if (stacks.IndexOf(chosen!) is >= 0 and var place)
            selectIndex = place;
        EmptyLabel.Active = stacks.Count == 0;
        GearButton.Node.Active = tab == BagTabType.BAG_TAB_SHENBING;
        ShowLook(BagTabs.LookOf(tab));
        UpdatePropInfo();
        PropWrapContent.Show(stacks.Count, fromStart: isRefresh);
        Scene.ShowBelow(PropWrapContent);
        Scene.Node.Active &= stacks.Count > 0;
    }

    private void ShowLook(BagTabLook look)
    {
        Place.Texture = EmptyPlace.Texture = ResourceManager.getTexture($"s_UI_BackgroundTexture/{look.Place}");
        Mark.SpriteName = look.Mark;
        EmptyText.Text = Util._T(look.Lack);
        Hint.Text = Util._T(look.WhatComes);
    }

    private void OnUpdateScrollViewItem(UIBetterWrapContent.WrapItem item)
    {
        if (item.actualIndex >= stacks.Count)
            return;
        var row = item.trans.Get<PropListProp>()!;
        row.InitBagPropData(stacks[item.actualIndex]);
        row.Index = item.actualIndex;
        row.Selected.Active = item.actualIndex == selectIndex;
        if (Events.Of(row).Click is { IsEmpty: true } click)
            click.Set(OnClickProp);
    }

    /// <summary>Selects a stack. A second tap on a box of hero souls shows which heroes' souls it can contain.</summary>
    private void OnClickProp(Node tapped)
    {
        var place = tapped.Get<PropListProp>()!.Index;
        if (place == selectIndex && stacks[place].BasePropData is { Type: ItemType.ITEM_GENERALSOUL_BOX } box)
            MenuManager.Instance.showPage(PAGE_RANDOM_AWARD_UI, Util.GetCommonAwardData(box.ExtraID));
        selectIndex = place;
        UpdatePropInfo();
        PropWrapContent.UpdateAllItem();
    }

    private void UpdatePropInfo()
    {
        PropInfo.Active = Selected != null;
        if (Selected is not { BasePropData: var item } stack)
            return;
        Unseen.RemoveAll(fresh => fresh.UID == stack.UID);
        PropNumber.SetNumber(stack.Number);
        PropName.Text = Util._T(item.Name);
        PropDes.Text = ItemSources.DescriptionOf(item);
        PropTexture.Texture = ItemIcons.Of(item);
        PropFrame.SpriteName = Const.GetItemFrameSpriteNameByStar(item.Star);
        PropBg.SpriteName = Const.GetItemBgNameByStar(item.Star);
        UseButton.Node.Active = BagUse.IsOffered(item.Type);
        UseButton.Node.Parent!.Get<Grid>()!.Reposition();
    }

    private void OpenGear()
    {
        if (!Util.TryEnterFunc(FunctionType.WEAPON))
            return;
        Leave();
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GO_TO_PAGE, new MenuHelper.GotoPageWrapper(GotoPageType.GO_TO_EQUIP));
    }

    private void OnClickGetWayButton()
    {
        var item = Selected!.BasePropData;
        var kind = item.Type == ItemType.ITEM_MATERIAL ? SourceItemType.ITEM_MATERIAL : SourceItemType.ITEM;
        MenuHelper.ShowGetWayMessageBoxUI(item.ID, kind, varType: AwardItemType.ITEM);
    }
}
