/*
 * Shows one offer in full and hires its hero. `InitData` fills everything at once, while a change
 * by animation goes through `SetNext`, `TakeNext` and `ShowNameAndPaint`, called in that order by
 * `RecruitUI` and its clips. A hire has two results that arrive separately: the answer to the
 * request, handled in `Hired` or `Refused`, and the new hero, heard through
 * `Player.OnHeroesChanged`. `isHeroAwaited` links the two.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Recruiting;

/// <summary>The full details of the selected hero, and the button that hires them.</summary>
public sealed class RecruitUIHeroInfo : PagePart
{
    /// <summary>
    /// The attribute value at the edge of the chart: 80 is drawn at 0.8 of the radius.
    /// </summary>
    private const float FullChart = 100;

    public HeroCard Portrait;

    /// <summary>When the player selects another hero, this portrait shows the new hero and slides over the old portrait.</summary>
    public HeroCard NextPortrait;

    public HeroOutlook Outlook;
    public Button RecruitButton;
    public Node RecruitedLabel;
    public Node ContributionRoot;
    public Label ContributionValueLabel;
    public Label DescLabel;
    public Sprite CostType;
    public Label CostValue;

    /// <summary>
    /// The offer that the running change leads to, or null. `TakeNext` clears it, so an extra call
    /// does nothing.
    /// </summary>
    private TavernOffer? next;
    /// <summary>
    /// True from a hire request until a hero is added or the request is refused. Heroes gained in
    /// other ways are not presented as hired.
    /// </summary>
    private bool isHeroAwaited;

    /// <summary>Raised when a request to hire has ended, successful or not.</summary>
    public event Action? OnDidRecruit;

    public TavernOffer? RecruitData { get; private set; }

    public void InitData(TavernOffer offer, bool includeNameAndPaint)
    {
        RecruitData = offer;
        // Left out during a change, because the old portrait has to stay until the new one has
        // slid over it.
        if (includeNameAndPaint)
            ShowNameAndPaint();
        if (Util.sGenerateLocalHeroFromHero(offer.Hero) is { } hero)
        {
            Outlook.Show(hero, FullChart);
            DescLabel.Text = Util._T(HeroHeroClassTable.Instance.findById(hero.BaseHeroData.Class)?.CharacterDesc ?? "");
        }

        CostType.SpriteName = Const.GetShopCurrencySpriteName(offer.PriceType, 0);
        CostValue.Text = $"{offer.Price}";
        // Only residents have a contribution requirement to show; offers from the shop have no
        // `Resident`.
        ContributionRoot.Active = offer.Resident != null;
        ContributionValueLabel.Text = $"{offer.Resident?.Contribution}";
        RecruitedLabel.Active = offer.IsRecruited;
        RecruitButton.Node.Active = !offer.IsRecruited;
        ShowMeans();
    }

    /// <summary>
    /// Stores the offer and paints it on the sliding portrait. `RecruitData` still names the old
    /// hero until `TakeNext`, which is one reason why taps are blocked meanwhile.
    /// </summary>
    public void SetNext(TavernOffer offer) => Paint(NextPortrait, next = offer);

    public void TakeNext()
    {
        if (next != null)
            InitData(next, includeNameAndPaint: false);
        next = null;
    }

    public void ShowNameAndPaint() => Paint(Portrait, RecruitData);

    protected override void OnWake() => RecruitButton.Click.Set(OnClickRecruitButton);

    protected override void Follow(Following on)
    {
        // A request from the last opening may have been left without its new hero, so the wait
        // doesn't carry over.
        isHeroAwaited = false;
        on.Hear(RecruitUI.Holdings, ShowMeans);
        on.Hear(Player.OnHeroesChanged, (uids, changes) =>
        {
            if (isHeroAwaited)
                Newcomers.PresentFirst(uids, changes, Newcomers.ByHire);
            // Stays true when a notice only reports other changes, and turns false with the first
            // added hero. It must follow the check above, or that hero would not be presented.
            isHeroAwaited &= !changes.Contains(DataChangeType.TYPE_ADD);
        });
    }

    private static void Paint(HeroCard portrait, TavernOffer? offer)
    {
        if (offer != null && Util.sGenerateLocalHeroFromHero(offer.Hero) is { } hero)
            portrait.Show(hero);
    }

    private void ShowMeans()
    {
        RecruitButton.Disabled = RecruitData is not { IsAffordable: true };
        ContributionValueLabel.Color = Verdict.ColorOf(!RecruitButton.Disabled);
    }

    private void OnClickRecruitButton()
    {
        this.TellGuide(EVENT_CITY_STREET_TAVERN_RECRUIT_CLICK_HERO_INFO_RECRUIT_BUTTON);
        // The offer is held in a local variable, so the callbacks below concern the hero who was
        // asked for, even if `RecruitData` changes before the answer.
        if (RecruitData is not { } offer)
            return;
        if (!Util.sHasEnoughMoney(offer.PriceType, offer.Price))
        {
            MenuHelper.ShowMessageBoxConfirmByCurrencyType(offer.PriceType);
            return;
        }

        // Set before the request goes out, because the new hero may be reported before the
        // request's own answer.
        isHeroAwaited = true;
        // Residents are hired by their row's ID, and other heroes are bought by their position in
        // the hero shop.
        if (offer.Resident is { } row)
            this.Ask(done => NetHelper.reqRecruitHero(row.ID, done), Hired, _ => Refused());
        else
            this.Ask(done => NetHelper.reqBuyShop(Const.Shops.SHOP_HERO, offer.ShopGoodPos, 1, done), Hired, _ => Refused());

        void Hired()
        {
            // Draws the offer again so that the button gives way to the label for hired heroes.
            // The wait isn't ended here, since the new hero may still be on the way.
            InitData(offer, includeNameAndPaint: true);
            OnDidRecruit?.Invoke();
        }

        void Refused()
        {
            // No hero will come, and without this the next one gained elsewhere would be presented
            // as hired.
            isHeroAwaited = false;
            OnDidRecruit?.Invoke();
        }
    }
}
