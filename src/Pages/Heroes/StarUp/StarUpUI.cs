using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Heroes;

/// <summary>The page for a star-up: the player gives up some hero cards to upgrade another.</summary>
public sealed class StarUpUI : PopupPage
{
    /// <summary>Id of coins, used to search the player's bag for boxes that contain coins.</summary>
    private const int CoinResource = 4;

    public Node ColliderObject;
    public Node CloseButton;
    public HeroListHero Card;
    public StarUpPreview Preview;
    public StarUpSkills SkillPreview;
    public Node Costs;
    public StarUpHeroCost CostHero;
    public StarUpCost[] CostMaterials;
    public Label CostNormalMoney;
    public Button StarUpButton;
    public Node Tip;
    public Node LimitHint;
    public StarUpSfx Presentation;

    private LocalHeroData hero = new();
    private List<LocalHeroData> chosen = [];
    private HeroStarUpParamData price;
    private bool canStarUp;

    /// <summary>
    /// Copies of the hero and of the first card that the player gives up, made before the star-up. The animation needs these copies, because the
    /// star-up changes the hero and removes the card. If the player gives up no card, both are copies of the hero. Null if the page isn't waiting for
    /// the server's answer.
    /// </summary>
    private (LocalHeroData Hero, LocalHeroData Card)? asked;

    /// <summary>
    /// Returns the table row with the costs of the hero's next promotion. After the highest promotion, returns the costs of the hero's next star
    /// instead. Returns null if the hero can't rise any further.
    /// </summary>
    internal static EvolveCostData? NextStep(LocalHeroData hero) =>
        EvolveCostTable.Instance.findByStarAndStarLevel(hero.BaseHeroData.Star, hero.HeroStarLevel + 1, hero.Children.Count);

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton);
        StarUpButton.Click.Set(OnClickStarUpButton);
        Events.Of(CostHero).Click.Set(OnClickSelectButton);
        Presentation.Closed = OnCloseEffectBtn;
    }

    protected override void _prepare_()
    {
        Presentation.Node.Active = false;
        if (InitialData is long uid && Player.GetHeroByUid(uid) is { } found)
            hero = found;
        else
            Log.Warning("Page HeroInfo display without value initial data");
    }

    protected override void Follow(Following on)
    {
        on.Hear([Player.OnItemsChanged, Player.OnNormalMoneyChanged], UpdateHero);
        on.Hear(Player.OnHeroesChanged, (uids, _) => OnHeroesChanged(uids));
        hero = Player.GetHeroByUid(hero.UID) ?? hero;
        asked = null;
        Choose(Player.GetStarUpCostHero(hero, removeNotEat: true));
    }

    protected override void _showEnd()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_HERO_INFO_RADARCHART_SHOW, new MenuHelper.BoolArgs(false));
        this.ShowGuide(DATA_STAR_UP_STAR_UP_BUTTON, StarUpButton);
        this.ShowGuide(CHAPTER_HEROSTARUP_UP, StarUpButton);
        this.ShowGuide(DATA_STAR_UP_CLOSE_BUTTON, CloseButton);
        this.TellGuide(EVENT_STAR_UP_SHOW_END);
        this.TellGuide(CHAPTER_HEROSTARUP_HEROINFO_BTN);
    }

    protected override void _submit_()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_HERO_INFO_RADARCHART_SHOW, new MenuHelper.BoolArgs(true));
        this.TellGuide(EVENT_STAR_UP_SUBMIT);
    }

    /// <summary>Closes the animation if it is open, otherwise the page. The animation can only be closed after everything has been shown.</summary>
    protected override void Leave()
    {
        if (Presentation.Node.Active)
        {
            Presentation.TryClose();
            return;
        }

        this.TellGuide(EVENT_STAR_UP_CLICK_CLOSE_BUTTON);
        base.Leave();
    }

    private void Choose(List<LocalHeroData> cards)
    {
        chosen = cards;
        UpdateHero();
    }

    private void UpdateHero()
    {
        var step = NextStep(hero);
        price = Util.GetHeroStarUpParam(hero, chosen);
        var rises = (price.NewAwakenLevel, price.NewStarLevel) != (price.OldAwakenLevel, price.OldStarLevel);
        canStarUp = rises && Player.NormalMoney >= price.Coin && price.Items.All(static item => Player.GetStarUpMaterialNumber(item.Key) >= item.Value);

        Card.InitHeroData(hero);
        var later = rises ? new HeroStage(price.NewStar, price.NewAwakenLevel, price.NewStarLevel) : HeroStage.After(step);
        Preview.Show(hero, later);
        SkillPreview.Show(hero, later);
        Costs.Active = StarUpButton.Node.Active = step != null;
        LimitHint.Active = step == null;
        StarUpButton.SetDull(!canStarUp);
        Tip.Active = canStarUp;
        CostHero.Show(hero, chosen, price.CostCardNum + price.RemainCardNum, step?.NeedCard ?? 0);
        CostNormalMoney.Text = Verdict.Payable(price.Coin, Player.NormalMoney >= price.Coin);
        foreach (var (i, slot) in CostMaterials.Index())
        {
            var (item, number) = price.Items.ElementAtOrDefault(i);
            slot.Show(ItemPropTable.Instance.findById(item), number);
        }
    }

    private void OnClickSelectButton()
    {
        if (Player.GetStarUpCostHero(hero, removeNotEat: false).Count == 0)
        {
            MenuHelper.ShowGetWayMessageBoxUI(hero.BaseHeroData.Class, SourceItemType.HERO, varType: AwardItemType.HERO);
            return;
        }

        MenuManager.Instance.showPage(PAGE_STARUP_SELECT_UI, new MenuHelper.HeroStarUpSelectDataWrapper(
            hero, chosen.ConvertAll(static card => card.UID), uids => Choose([.. uids.Select(Player.GetHeroByUid).OfType<LocalHeroData>()])));
    }

    private void OnClickStarUpButton()
    {
        this.TellGuide(CHAPTER_HEROSTARUP_UP);
        if (Player.NormalMoney < price.Coin && Door.Exists(PAGE_COMMON_GRTUSEBAGITENBOX) && MenuHelper.TryShowGetBagItemBoxPage(CoinResource))
            return;
        if (!canStarUp)
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_STAR_UP_CONDITION_ERROR"));
            return;
        }

        var reachesTop = EvolveCostTable.Instance.findByStarAndStarLevel(price.NewStar, price.NewStarLevel + 1, price.NewAwakenLevel) == null;
        if (!reachesTop || price.RemainCardNum == 0)
        {
            ReqEvolveHero();
            return;
        }

        var name = HeroTexts.Promoted(hero);
        MenuHelper.Confirm(Util.Fill("LOCAL_UI_STARTUP_SELECT_TIP", name, Util._T("LOC_UI_COMMON_AWAKEN_LEVEL_2")), ReqEvolveHero);
    }

    private void ReqEvolveHero()
    {
        asked = (hero.ShallowClone(), (chosen.FirstOrDefault() ?? hero).ShallowClone());
        var request = new ReqEvolveHero { HeroId = (ulong)hero.UID, EatHeroId = { chosen.Select(static card => (ulong)card.UID) } };
        this.Ask(MessageId.ReqEvolveHero, request, refused: _ => asked = null);
        this.TellGuide(EVENT_STAR_UP_CLICK_STAR_UP_BUTTON);
    }

    private void OnHeroesChanged(List<long> uids)
    {
        if (asked is var (before, card) && uids.Contains(hero.UID))
        {
            asked = null;
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_TUTORIAL_MASK_CLOSE);
            Presentation.Init(before, card, hero);
            Choose(Player.GetStarUpCostHero(hero, removeNotEat: true));
        }
        else if (chosen.Exists(static other => Player.GetHeroByUid(other.UID) == null))
        {
            Choose(Player.GetStarUpCostHero(hero, removeNotEat: true));
        }
    }

    private void OnCloseEffectBtn()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_TUTORIAL_MASK_OPEN);
        this.TellGuide(EVENT_STAR_UP_SFX_END_CALL_BACK);
    }
}
