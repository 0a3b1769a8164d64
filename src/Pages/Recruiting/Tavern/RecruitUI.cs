/*
 * Shows the offers as cards and the selected one in `HeroInfo`. A change of hero runs in steps:
 * `ChangeTo` hands the offer to `HeroInfo`, blocks taps and plays a clip, and the clip calls the
 * `OnAni` methods, which swap the details or the cards and at last unblock. New offers come from
 * the refresh button or from the end of the countdown, and both ways meet in `ShowNewOffers`.
 * `ShowOffers` is the direct way without a clip.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Recruiting;

/// <summary>
/// The heroes for hire in a city's tavern. The hire status and the goods of the hero shop must be requested before this page is opened.
/// </summary>
public sealed class RecruitUI : PopupPage
{
    /// <summary>
    /// Minimum length of the countdown to new offers, in seconds. When the countdown ends, the page asks the server for the offers. Without a
    /// minimum, a countdown of 0 seconds could cause constant requests.
    /// </summary>
    private const int LeastSecondsToAsk = 2;

    public Grid HeroRoot;
    public RecruitHero HeroPrefab;
    public RecruitUIHeroInfo HeroInfo;
    public Node Nobody;
    public Label CityNameLabel;
    public Label GoldLabel;
    public Label CopperLabel;
    public Label ContributionLabel;
    public Label ReputationLabel;
    public Label ExploitLabel;
    public Label RefreshHandleCountLabel;
    public CountdownLabel CountdownTimeLabel;
    public Node CloseButton;
    public Node RefreshButton;

    /// <summary>Blocks taps while the page changes to another hero.</summary>
    public Node Blocker;

    private readonly List<RecruitHero> cards = [];
    private List<TavernOffer> offers = [];
    /// <summary>
    /// True from the request at the end of the countdown until its answer or the end of the page.
    /// It tells this answer from other changes to the shop, such as a purchase.
    /// </summary>
    private bool isDeliveryAwaited;

    public IReadOnlyList<RecruitHero> Heroes => cards;

    /// <summary>
    /// Everything that can change what the player can pay or the number of refresh items.
    /// `RecruitUIHeroInfo` listens to the same notices for its button.
    /// </summary>
    internal static AnyNotice[] Holdings =>
    [
        Player.OnNormalMoneyChanged, Player.OnSpecialMoneyChanged, Player.OnBindSpecialMoneyChanged, Player.OnContributionChanged,
        Player.OnReputationChanged, Player.OnExploitChanged, Player.OnItemsChanged,
    ];

    private static int RefreshItems => Player.GetPropListOfType(ItemType.ITEM_SHOP_REFRESH).FirstOrDefault()?.Number ?? 0;

    /// <summary>
    /// Shows the details of the next hero. This method, <see cref="OnAniChangeHeroDone"/> and <see cref="OnAniChangeNextList"/> are called by
    /// animation clips of the page.
    /// </summary>
    public void OnAniChangeNextHeroInfo() => HeroInfo.TakeNext();

    public void OnAniChangeHeroDone()
    {
        // Until now the main portrait kept the old hero under the sliding one. It takes over the
        // new hero before taps are allowed again.
        HeroInfo.ShowNameAndPaint();
        Blocker.Active = false;
    }

    public void OnAniChangeNextList()
    {
        // After new offers arrive, `offers` is already replaced while the old cards stay visible;
        // they change only when the clip reaches this call. The first card is selected, matching
        // the first offer that `ShowNewOffers` and `ShowOffers` give to `HeroInfo`.
        cards.ShowCopies(offers, HeroPrefab, HeroRoot, (card, offer) =>
        {
            card.InitData(offer);
            card.IsSelected = card == cards[0];
            Events.Of(card).Click.Set(() => Select(card));
        });
    }

    protected override void _init_()
    {
        LeaveBy(CloseButton);
        Events.Of(RefreshButton).Click.Set(OnClickRefreshButton);
        // Each card is drawn again from the offer it already holds, so the mark for hired heroes
        // is brought up to date without touching the selection.
        HeroInfo.OnDidRecruit += () => cards.ForEach(static card => card.InitData(card.RecruitData));
        CountdownTimeLabel.Finished.Set(AskForDelivery);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Holdings, UpdateTitle);
        on.Hear(Player.OnShopChanged, OnShopChanged);
        // If the page ends while an answer is awaited, the waiting display must go with it.
        on.AtEnd(EndDelivery);
        UpdateTitle();
        ShowOffers();
        StartCountdown();
    }

    protected override void _showEnd()
    {
        this.ShowGuide(DATA_CITY_BUILDING_STREET_TAVERN_RECRUIT_RECRUIT_BUTTON, HeroInfo.RecruitButton);
        this.TellGuide(EVENT_CITY_STREET_TAVERN_RECRUIT_SHOW_END);
    }

    /// <summary>
    /// When the page begins to close, skips a running animation to its end. Everything is then in place when the page is opened again.
    /// </summary>
    protected override void _submit_()
    {
        if (Node.Get<ClipPlayer>() is not { IsPlaying: true } clips)
            return;
        clips.Time = clips.LengthOf(clips.ClipName);
        // Applies the pose for the time set just before, so it has to come between setting the
        // time and stopping.
        clips.Sample();
        clips.Stop();
    }

    protected override void Leave()
    {
        base.Leave();
        if (Door.Exists(PAGE_CITY_STREET_TAVERN))
            MenuManager.Instance.showPage(PAGE_CITY_STREET_TAVERN);
    }

    private void UpdateTitle()
    {
        CityNameLabel.Text = Util._T(WorldCityCityTable.Instance.findById(Player.CurrentCityId)?.LocName ?? "");
        // The cast makes the addition run in 64 bits, so two large amounts can't overflow.
        GoldLabel.Text = Util.GetNumber((long)Player.SpecialMoney + Player.BindSpecialMoney);
        CopperLabel.Text = Util.GetNumber(Player.NormalMoney);
        ContributionLabel.Text = Util.GetNumber(Player.Contribution);
        ReputationLabel.Text = Util.GetNumber(Player.Reputation);
        ExploitLabel.Text = Util.GetNumber(Player.Exploit);
        RefreshHandleCountLabel.Text = $"{RefreshItems}";
    }

    private void ShowOffers()
    {
        offers = TavernOffer.Here();
        HeroInfo.Node.Active = offers.Count > 0;
        Nobody.Active = offers.Count == 0;
        // Closing can cut a clip off before it calls `OnAniChangeHeroDone`, so a block may be left
        // over from the last time.
        Blocker.Active = false;
        OnAniChangeNextList();
        if (offers is [var first, ..])
            HeroInfo.InitData(first, includeNameAndPaint: true);
    }

    private void Select(RecruitHero card)
    {
        // Without this, a tap on the selected card would play the change to the same hero.
        if (card.IsSelected)
            return;
        cards.ForEach(other => other.IsSelected = other == card);
        ChangeTo(card.RecruitData, "recruit_hero_change");
    }

    private void ChangeTo(TavernOffer offer, string clip)
    {
        // Must come before the clip starts, because the clip calls `TakeNext`, which uses the
        // offer stored here.
        HeroInfo.SetNext(offer);
        Blocker.Active = true;
        Node.GetOrAdd<ClipPlayer>().Play(clip);
    }

    private void ShowNewOffers(string clip)
    {
        offers = TavernOffer.Here();
        // The clip needs a hero to change from and one to change to. If the tavern was empty or is
        // empty now, the panels are switched directly.
        if (offers is [var first, ..] && HeroInfo.Node.Active)
            ChangeTo(first, clip);
        else
            ShowOffers();
        StartCountdown();
    }

    private void OnClickRefreshButton()
    {
        // Refreshing uses up an item, so without one the player gets a message about the missing
        // item instead. The new offers are shown only after the request succeeds.
        if (RefreshItems > 0)
        {
            this.Ask(done => NetHelper.reqRefreshShop(Const.Shops.SHOP_HERO, done), () => ShowNewOffers("recruit_manual_refresh"));
        }
        else if (ItemPropTable.Instance.findByType(ItemType.ITEM_SHOP_REFRESH) is [var item, ..])
        {
            var tip = Util.Fill("LOC_UI_COMMON_CITYTASK_NO_ENOUGH", Util._T("LOC_ITEM_SHOP_REFRESH_NAME"));
            MenuManager.Instance.showPage(PAGE_WING_MESSAGEBOX_UI, new NoEnoughItem { TipStr = tip, Data = item });
        }
    }

    private void StartCountdown()
    {
        CountdownTimeLabel.Node.Active = TavernOffer.Shop != null;
        // A refresh time of 0 starts a countdown of 2 seconds; one of 3600 is used as it is.
        if (TavernOffer.Shop is { } shop)
            CountdownTimeLabel.Start(Math.Max(LeastSecondsToAsk, shop.RefreshTime));
    }

    private void AskForDelivery()
    {
        // Set before the request, so the change that answers it is recognized.
        isDeliveryAwaited = true;
        MenuHelper.ShowWaiting();
        NetHelper.reqShopItem(Const.Shops.SHOP_HERO);
    }

    private void OnShopChanged()
    {
        // Changes that this page didn't wait for are ignored here. The refresh button and a hire
        // update the page in their own callbacks.
        if (!isDeliveryAwaited)
            return;
        EndDelivery();
        ShowNewOffers("recruit_auto_refresh");
    }

    private void EndDelivery()
    {
        // Hides the waiting display only if this page showed it, so a display raised elsewhere
        // stays. This also lets the method run twice without effect.
        if (isDeliveryAwaited)
            MenuHelper.HideWaiting();
        isDeliveryAwaited = false;
    }
}
