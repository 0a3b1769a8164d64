using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Recruiting;

/// <summary>
/// Shows the time until the soul shop gets new goods. A button refreshes them at once. This costs a delivery note (an item) or, if the player has
/// none, gold.
/// </summary>
public sealed class SoulShopRefresh : PagePart
{
    private const int DeliveryNote = 5002;
    private const float SecondsBetweenQuestions = 2;

    /// <summary>Name under which the game remembers that the player doesn't want to be asked again before a refresh.</summary>
    private const string AskingPage = PAGE_SHOP_PROP;

    public Button RefreshBtn;
    public Node RefreshIcon;
    public Node RefreshMoney;
    public Label RefreshNumber;
    public Node RefreshPropAddBtn;
    public CountdownLabel RefreshTime;
    public Node Glow;

    /// <summary>Whether the shop offers a hero. The player is then asked before a refresh, because the hero would be replaced.</summary>
    public bool IsHaveHero { get; set; }

    private static RenewalTerms Terms => new(SoulShop.Rules);

    protected override void OnWake()
    {
        RefreshBtn.Click.Set(OnClickRefreshBtn);
        Events.Of(RefreshPropAddBtn).Click.Set(static () => MenuHelper.ShowGetWayMessageBoxUI(DeliveryNote, SourceItemType.ITEM, varType: AwardItemType.ITEM));
    }

    protected override void Follow(Following on)
    {
        on.Hear(RenewalTerms.Notices, Refresh);
        on.Every(SecondsBetweenQuestions, static () =>
        {
            if (SoulShop.Shop is not { RefreshTime: > 0 })
                NetHelper.reqShopItem(Const.Shops.SHOP_SOUL);
        });
        Terms.AskForCounter();
    }

    protected override void Refresh()
    {
        RefreshTime.Start(SoulShop.Shop?.RefreshTime ?? 0);
        if (RenewalTerms.Notes > 0)
            Show(isMoney: false, $"{RenewalTerms.Notes}", isPossible: true);
        else if (Terms.NextPrice is not { } price)
            Show(isMoney: false, "0", isPossible: false);
        else if (Terms.Money < price)
            Show(isMoney: true, Util._T("LOC_ERROR_CODE_NOT_ENOUGH_SPECIAL_MONEY"), isPossible: false);
        else
            Show(isMoney: true, $"{Util.GetNumber((long)Player.SpecialMoney + Player.BindSpecialMoney)}/{price}", isPossible: true);
    }

    private void Show(bool isMoney, string amount, bool isPossible)
    {
        RefreshMoney.Active = isMoney;
        RefreshIcon.Active = !isMoney;
        RefreshNumber.Text = amount;
        RefreshBtn.Disabled = !isPossible;
        Glow.Active = isPossible;
    }

    private void OnClickRefreshBtn()
    {
        if (IsHaveHero && MessageBoxToggleConfirmHelper.IsNeedShow(AskingPage))
            MenuHelper.ShowMessageBoxToggleConfirmPage(Util._T("LOC_UI_SOULSHOP_REFRESH_ASK"), Answered, pageName: AskingPage);
        else if (Terms.Hindrance is { } hindrance)
            MenuHelper.ShowChatTooFastIndicator(hindrance);
        else
            RefreshList();

        void Answered(bool isYes)
        {
            if (isYes)
                RefreshList();
        }
    }

    private void RefreshList() => this.Ask(
        done => NetHelper.reqRefreshShop(Const.Shops.SHOP_SOUL, done),
        static () => Tip.Say("LOC_UI_SOULSHOP_REFRESH_SUCCESS"));
}
