/*
 * Shows one roster tab at a time. _prepare_ opens the tab named in InitialData, or else the
 * player's heroes. Later switches, by click or by event, also go through ChangeTab, which turns
 * all views off and one on. The page itself only updates red dots, and clears the list's tip when
 * it is submitted.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Heroes;

/// <summary>The roster: the lists of heroes, with a column of tabs and their red dots. Each tab updates itself.</summary>
public sealed class HeroListUI : PopupPage
{
    public Node CloseButton;
    public Node SoulShopButton;

    /// <summary>The tabs in the order of <see cref="HeroListType"/>. <see cref="Tips"/> and <see cref="Views"/> have the same order.</summary>
    public UIButtonName[] Tabs;

    public Node[] Tips;
    public RosterTab[] Views;
    public HeroListFilterUI HeroFilterUI;

    private HeroListType current;

    protected override void _init_()
    {
        LeaveBy(CloseButton);
        // A click on the open tab does nothing, except on the book tab, which is opened afresh.
        UIButtonName.LetChoose(Tabs, tab => ChangeTab((HeroListType)tab, isForce: tab == (int)HeroListType.HERO_LIST_BOOK));
        Door.To(SoulShopButton, PAGE_SOUL_SHOP, MenuHelper.ShowSoulShop);
    }

    /// <summary>
    /// Forced, because the requested tab can equal the initial value of the current one. ChangeTab
    /// would then return before activating a view.
    /// </summary>
    protected override void _prepare_() => ChangeTab(InitialData as HeroListType? ?? HeroListType.HERO_LIST_HERO, isForce: true);

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_HEROLIST_DECOMP_CLOSE, () => ChangeTab(HeroListType.HERO_LIST_HERODECOMPOSE, isForce: true));
        on.Hear(Const.UIEvents.EVENT_HEROLIST_INHERIT_CLOSE, () => ChangeTab(HeroListType.HERO_LIST_HERO, isForce: true));
        // Calls the base method to close the whole page at once, even if the filter panel or the
        // animation is open.
        on.Hear(Const.UIEvents.EVENT_FEAST_HERO_ON_VISIT, base.Leave);
        on.Hear(
            [Player.OnHeroesChanged, Player.OnItemsChanged, Player.OnNormalMoneyChanged, Player.OnGeneralSoulChanged, Player.OnGetNewHeroOrActiveHero],
            ShowTips);
        // Sets the dots at the start, without waiting for the first change.
        ShowTips();
    }

    protected override void _showEnd() => this.ShowGuide(DATA_HERO_LIST_CLOSE_BUTTON, CloseButton);

    protected override void _submit_()
    {
        UIUpdateTips.Instance.uiTipsHeroList.ClearTip();
        MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_TIPS);
        this.TellGuide(EVENT_HERO_LIST_LEAVE);
    }

    protected override void Leave()
    {
        // Closes one layer per call: first the filter panel, then the animation, and the page only
        // when neither is open.
        if (HeroFilterUI.Node.Active)
        {
            HeroFilterUI.SetFilter(isFilter: false);
        }
        else if (Node.GetInChildren<SoulGetHeroSfx>() is { } arrival)
        {
            arrival.OnClose();
        }
        else
        {
            this.TellGuide(EVENT_HERO_LIST_CLOSE_BUTTON);
            base.Leave();
        }
    }

    /// <summary>Switches to another tab. The tab doesn't remember its previous filter or selection.</summary>
    private void ChangeTab(HeroListType type, bool isForce)
    {
        if (type == current && !isForce)
            return;
        current = type;
        // Drops an unfinished choice without sending it, so it can't reach the newly opened tab.
        HeroFilterUI.SetFilter(isFilter: false);
        // The current view is turned off too, so a forced change to the same tab reopens it and
        // updates its list.
        foreach (var view in Views)
            view.Node.Active = false;
        Views[(int)type].Node.Active = true;
        SoulShopButton.Active = type is HeroListType.HERO_LIST_SOUL or HeroListType.HERO_LIST_HERODECOMPOSE;
        UIButtonName.MarkChosen(Tabs, (int)type);
    }

    private void ShowTips()
    {
        var tips = UIUpdateTips.Instance;
        // Must come before SoulNum is read, so that the dot matches the current souls.
        tips.uiTipsHeroList.UpdateSoulList(Player.GeneralSoul);
        Tips[(int)HeroListType.HERO_LIST_HERO].Active = tips.uiTipsGenerals.IsHavedCanStarUp();
        Tips[(int)HeroListType.HERO_LIST_SOUL].Active = tips.uiTipsHeroList.SoulNum > 0;
        Tips[(int)HeroListType.HERO_LIST_BOOK].Active = Player.IsShowRed();
    }
}
