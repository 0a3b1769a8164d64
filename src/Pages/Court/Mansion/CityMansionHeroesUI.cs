/*
 * Shows a card for each hero in the player's current city and lets the player choose one to visit.
 * Each opening starts without cards and asks WorldData for the city; UpdateUI builds the cards
 * when the answer arrives, and a timer then refreshes their waiting times every second. Choosing a
 * card sets isLeaving, and after a short delay GoTo sends the event on which the mansion replaces
 * this page with the one about the hero.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Protocol;
using Hufu.Tables;
using static Hufu.Game.Core.Const.TutorialGuide;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Court;

/// <summary>The heroes who stay in the mansion, and the number of lessons that the player has left.</summary>
public sealed class CityMansionHeroesUI : PopupPage
{
    private const int LearnTimesKey = (int)USER_ATTR.CLI_FOREVER_LEARN_TIMES;

    /// <summary>With at most this many cards, the row of cards is centered. Longer rows start at the left edge and can be scrolled.</summary>
    private const int MostCentered = 5;

    private const float FadeSeconds = 0.15f;
    private const float FadeStep = 0.08f;
    private const float GrowSeconds = 0.2f;
    /// <summary>
    /// Must stay longer than GrowSeconds, so that the chosen card reaches its full size before the
    /// page is replaced.
    /// </summary>
    private const float LeaveSeconds = 0.3f;
    private const float GuideSeconds = 0.5f;

    private static readonly Vector3 chosenScale = new(1.08f);

    public Button ButtonBack;
    public Label TitleLabel;
    public ScrollView HeroView;
    public ScrollArrows Arrows;
    public Grid HeroRoot;
    public CityMansionHero MansionHero;
    public Node Nobody;
    public Label LearnTimesLabel;
    public Button AddBtn;

    /// <summary>
    /// Can also contain hidden cards, so read the visible ones through Heroes.
    /// </summary>
    private readonly List<CityMansionHero> cards = [];
    /// <summary>
    /// True from the choice of a hero until the next opening. It blocks a second choice and the
    /// back button while GoTo waits.
    /// </summary>
    private bool isLeaving;

    public IEnumerable<CityMansionHero> Heroes => cards.Where(static card => card.Node.Active);

    /// <summary>
    /// Whether the player may buy more lessons now. This is only allowed if at most <c>MinBuyNum</c> lessons are left. If <c>MinBuyNum</c> is
    /// negative, it is always allowed.
    /// </summary>
    private static bool MayBuy =>
        ParameterAttrBuyTable.Instance.findByKey(LearnTimesKey) is not { MinBuyNum: >= 0 } terms || Host.LessonsLeft <= terms.MinBuyNum;

    protected override void _init_()
    {
        LeaveBy(ButtonBack.Node);
        AddBtn.Click.Set(BuyLessons);
        Arrows.Row = HeroView;
    }

    protected override void Follow(Following on)
    {
        // The city's data can arrive after this visit has ended. The number kept here lets the
        // callback ignore such a late answer.
        var visit = Visit;
        isLeaving = false;
        Nobody.Active = false;
        // Without this, UpdateUI would find the same heroes as last time and return early, leaving
        // the previously chosen card framed and enlarged.
        cards.ShowCopies(0, MansionHero, HeroRoot);
        TitleLabel.Text = $"{Util.CityName(Player.CurrentCityId)} - {Util._T("LOC_UI_CITY_MANSION_NAME")}";
        RefreshLearnTimes();
        WorldData.Instance.ShowCity(Player.CurrentCityId, city =>
        {
            if (visit == Visit && !IsDestroyed)
                UpdateUI(city);
        });
        on.Every(1, () =>
        {
            foreach (var card in Heroes)
                card.RefreshCdTime();
        });
        // Also stops a waiting GoTo, which would otherwise open a hero's page after this one has
        // closed.
        on.AtEnd(StopTasks);
    }

    protected override void _showEnd()
    {
        this.ShowGuide(DATA_CITY_MANSION_HEROS_BACK_BTN, ButtonBack);
        CallLater(GuideSeconds, () =>
        {
            this.TellGuide(EVENT_CITY_MANSION_HEROES_SHOW_END);
            this.TellGuide(CHAPTER_HERO_CHALLENGE_FINISH_TEX);
        });
    }

    protected override void Leave()
    {
        if (isLeaving)
            return;
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_BUILDING_CITY_MANSION_BACK);
        this.TellGuide(EVENT_CITY_MANSION_HEROS_CLICK_BACK_BTN);
    }

    /// <summary>Creates the heroes' cards. Keeps the existing ones if the heroes in the mansion are still the same.</summary>
    private void UpdateUI(LocalCityData city)
    {
        var classes = city.Heroes.Where(static heroClass => HeroHeroTable.Instance.findByClass(heroClass) is { Use: true }).ToList();
        // Has to come before the early return: in an empty mansion, both lists are empty and
        // therefore equal.
        Nobody.Active = classes.Count == 0;
        if (classes.SequenceEqual(Heroes.Select(static card => card.Host.Class)))
            return;
        cards.ShowCopies(classes.Count, MansionHero, HeroRoot);
        foreach (var (place, card) in Heroes.Index())
        {
            card.Init(classes[place]);
            card.Node.LocalScale = Vector3.One;
            Events.Of(card).Click.Set(() => Choose(card));
            MenuHelper.AddTweenAlpha(card.Node, FadeSeconds, 0, 1, place * FadeStep);
            OfferToGuide(card);
        }

        HeroView.ResetToStart();
        // Moves the row by half of the free width, starting from the left edge: with a view 1000
        // wide and cards 600 wide, by 200.
        if (classes.Count <= MostCentered)
            HeroView.MoveRelative(new Vector2(HeroView.Panel.ClipSize.X - HeroView.Bounds.Width, 0) / 2);
    }

    private void OfferToGuide(CityMansionHero card)
    {
        var guide = TutorialSystem.Instance;
        if (card.Host.Class == Util.GetTutorialVisitHero())
            this.ShowGuide(DATA_CITY_MANSION_HEROS_TEMPLATE, card);
        // The argument is removed only when the wanted hero's card is found, so it points to a
        // card just once.
        if (guide.GetArgs("string_path_hero_id") is MenuHelper.IntArgs wanted && wanted.Value == card.Host.Class)
        {
            guide.RemoveArgs("string_path_hero_id");
            this.ShowGuide(CHAPTER_HERO_CHALLENGE_FINISH_TEX_BTN, card);
        }

        if (card.Host.Friendship.Level > 0)
            this.ShowGuide(DATA_CITY_MANSION_HEROS_FRIENDSHIP_TEMPLATE, card);
    }

    private void RefreshLearnTimes()
    {
        AddBtn.Node.Active = MayBuy;
        LearnTimesLabel.Text = $"{Host.LessonsLeft}/{PlayerCommonDataTable.Instance.random()?.HeroLearnTimes}";
    }

    private void BuyLessons()
    {
        // Checked again because the button's visibility dates from the last RefreshLearnTimes, and
        // the number of lessons may have changed since.
        if (MayBuy)
            MenuManager.Instance.showPage(PAGE_BUY_USER_ATTR, new Const.BuyAttrData(LearnTimesKey, _ => RefreshLearnTimes()));
        else
            Tip.Say("LOC_ERROR_CODE_HaveTimes");
    }

    private void Choose(CityMansionHero card)
    {
        // The choice is refused only if there is a reason to show. CanVisit is also active until
        // the beginners' guide is complete, so a new player gets through without meeting the
        // conditions.
        if (!card.CanVisit.Active && HeroVisit.WhyNot(card.Host.Class) is { } reason)
        {
            MenuHelper.ShowChatTooFastIndicator(reason);
            return;
        }

        this.TellGuide(CHAPTER_HERO_CHALLENGE_FINISH_TEX_BTN);
        if (isLeaving)
            return;
        isLeaving = card.SelectedFrame.Active = true;
        MenuHelper.AddTweenScale(card.Node, GrowSeconds, Vector3.One, chosenScale);
        StartTask(GoTo(card.Host));
        this.TellGuide(EVENT_CITY_MANSION_CLICK_HERO);
    }

    private static IEnumerator<Wait> GoTo(Host host)
    {
        yield return Wait.RealSeconds(LeaveSeconds);
        host.Open(PAGE_CITY_MANSION_ACTION);
    }
}
