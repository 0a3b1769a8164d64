/*
 * Keeps a team for one quest and recalculates the forecast whenever it changes. Automatic choice
 * and the hero list both store their result in Player, and the page picks it up from
 * OnCityConstructHeroChanged through OnHeroChanged and UpdateHeroes. The remove buttons change
 * only the local team, which is handed to Player before the hero list opens. Sending uses the
 * local team, and the reply leads to the page with the animation.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Quests;

/// <summary>
/// Lets the player send up to five heroes to work on a quest, and shows the expected result. The page is opened with the quest as its data.
/// </summary>
public sealed class CityConstructUI : PopupPage
{
    public Label TaskTitle;
    public Label QuestTime;
    public Label QuestGain;
    public Label QuestPredictionTitle;
    public Label QuestPrediction;
    public Label QuestPercent;
    public GainBar QuestProgressBar;
    public DevelopmentBar Development;
    public Image SceneTexture;
    public Label CityLabel;
    public Label SceneLabel;
    public CityConstructHero[] Heroes;
    public Button RecommendButton;
    public Button EffectButton;
    public Button ListButton;
    public Button ExcuteButton;
    public Button CloseButton;
    public Node ColliderObject;

    private LocalQuestData quest = new();
    private List<LocalHeroData> team = [];

    private static MenuManager Pages => MenuManager.Instance;

    protected override void _init_()
    {
        LeaveBy(CloseButton.Node, ColliderObject);
        RecommendButton.Click.Set(() => GatherHeroes(ignoreCD: false));
        EffectButton.Click.Set(() => GatherHeroes(ignoreCD: true));
        ListButton.Click.Set(OnClickHero);
        ExcuteButton.Click.Set(OnClickExcuteButton);
        foreach (var place in Heroes)
        {
            Events.Of(place).Click.Set(OnClickHero);
            // The heroes after the removed one move up: A, B, C without B puts C in the second
            // place.
            Events.Of(place.RemoveBtn).Click.Set(() => UpdateHeroes(team.Where(hero => hero != place.HeroData)));
        }
    }

    protected override void Follow(Following on)
    {
        // Prefers the player's current entry for this quest to the object passed in. If the page
        // has no quest as its data, the earlier one stays.
        quest = InitialData is LocalQuestData given ? Player.GetQuestByUid(given.UID) ?? given : quest;
        Player.CurrentQuestType = (int)quest.QuestType;
        // Must come before GatherHeroes, whose choice reaches the page through this event.
        on.Hear(Player.OnCityConstructHeroChanged, OnHeroChanged);
        UpdateText();
        GatherHeroes(ignoreCD: false);
    }

    protected override void _showEnd()
    {
        this.ShowGuide(DATA_CITY_CONSTRUCT_EXCUTE_BUTTON, ExcuteButton);
        this.TellGuide(EVENT_CITY_CONSTRUCT_SHOW_END);
    }

    protected override void Leave()
    {
        base.Leave();
        if (Workplace.Of(quest) is { } place)
            Pages.showPage(Const.Menu.PAGE_CITY_QUEST_LIST, place.Building);
    }

    private void UpdateText()
    {
        TaskTitle.Text = quest.Name;
        QuestTime.Text = Util._T("LOC_UI_COMMON_NOTHING_TIME");
        QuestPredictionTitle.Text = Util._T("LOC_QUEST_DESC_14") + quest.Name;
        QuestProgressBar.Title.Text = Util._T("LOC_QUEST_DESC_15") + quest.Name;
        CityLabel.Text = Util.CityName(Player.CurrentCityId);
        // Without a workplace, the labels, picture and development bar below keep their earlier
        // content.
        if (Workplace.Of(quest) is not { } place)
            return;
        QuestGain.Text = Util._T(place.Gain);
        SceneLabel.Text = Util._T(place.Name);
        SceneTexture.Texture = ResourceManager.getPaintBackground(quest.GetBackgroundPaint());
        Development.Show(place, alreadyAdded: 0, "LOC_UI_CITYCONSTRUCTUI_LEVEL");
    }

    /// <summary>
    /// Chooses the heroes for the quest automatically. In some lessons of the tutorial, chooses only the player's first hero, and only if this hero
    /// is still at level 1.
    /// </summary>
    private void GatherHeroes(bool ignoreCD) => WorkRules.HandOver(
        this.GuideTakesOver(EVENT_CITY_CONSTRUCT_HERO_SELECT)
            ? [.. Player.Heroes.Where(static hero => hero.BaseHeroData.ID == Player.SelectedHero && hero.HeroLevel == 1).Take(1)]
            : WorkRules.Gather(quest, ignoreCD),
        Player.ChangeCityConstructHero);

    /// <summary>
    /// Waits for the last place, index 4 of five, so that the page isn't redrawn with a
    /// half-replaced team. This relies on the last place being reported even when it is empty.
    /// </summary>
    private void OnHeroChanged(int place, LocalHeroData? hero)
    {
        if (place == WorkRules.MAX_HERO_NUMBER - 1)
            UpdateHeroes(Player.CityConstructHeros.OfType<LocalHeroData>());
    }

    private void UpdateHeroes(IEnumerable<LocalHeroData> heroes)
    {
        // Copies the heroes into a new list before team is replaced, because the remove buttons
        // pass a query that still reads the old team.
        team = [.. heroes.OrderByDescending(WorkRules.EffectOf)];
        foreach (var (place, slot) in Heroes.Index())
        {
            // Places beyond the end of the team get null, which clears heroes left from a larger
            // team.
            slot.InitHeroData(team.ElementAtOrDefault(place), isAdv: false);
            if (slot.HeroData is { } hero)
                slot.EffectLabel.Text = WorkRules.EffectText(hero);
        }

        // Any fraction is dropped for each hero before adding: 10.6 and 10.6 would give 20, not
        // 21.
        var effect = team.Sum(static hero => (int)WorkRules.EffectOf(hero));
        var done = quest.GetProgress();
        // At least 1, so the percentage below never divides by zero.
        var target = Math.Max(1, quest.GetTarget());
        QuestPrediction.Text = $"{effect}";
        // With 30 done, an effect of 30 and a target of 80, this shows 75%. With 70 done, it would
        // be 125 and is capped at 100%.
        QuestPercent.Text = $"{Math.Min(100, (done + effect) * 100 / target)}%";
        QuestProgressBar.Show(done, effect, target);
        Development.Add(effect);
    }

    private void OnClickHero()
    {
        // The hero list reads its starting choice from Player, so without this step, heroes
        // removed here would be back in it.
        WorkRules.HandOver(team, Player.ChangeCityConstructHero);
        Pages.showPage(Const.Menu.PAGE_CITY_CONSTRUCT_HERO_LIST);
    }

    /// <summary>
    /// Sends at once only if nobody is resting. Otherwise the player must first have enough money
    /// for the rest of the whole team, and Send is passed on with the offer.
    /// </summary>
    private void OnClickExcuteButton()
    {
        if (team.Count == 0)
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_CONSTRUCT_QUEST_CHOOSE_HERO"));
        else if (Rest() == 0)
            Send();
        else if (Util.sHasEnoughMoney(RestPrice.Currency, RestPrice.Of(Rest())))
            RestPrice.Offer(Rest, Send);
        else
            MenuHelper.ShowMessageBoxConfirmByCurrencyType(RestPrice.Currency);
    }

    /// <summary>
    /// Rest times are added up, so 0, 60 and 30 are priced together as 90.
    /// </summary>
    private int Rest() => team.Sum(static hero => hero.CdTime);

    private void Send()
    {
        // Copied before the request, so that OldHeroes holds the values from before the work.
        var before = team.ConvertAll(static hero => hero.Clone());
        Pages.Ask(done => NetHelper.reqDoQuest(quest.UID, team.Select(static hero => hero.UID), done), (DoQuestAck reply) =>
        {
            NetHelper.reqCityInfo([Player.CurrentCityId]);
            // Calls the base method on purpose: this page's own Leave would also open the
            // building's quest list, but the animation comes next.
            base.Leave();
            Pages.showPage(Const.Menu.PAGE_CITY_CONSTRUCT_PROCESS, new MenuHelper.QuestResultDataWrapper { Message = reply, OldHeroes = before });
        });
        this.TellGuide(EVENT_CITY_CONSTRUCT_CLICK_EXCUTE_BUTTON);
    }
}
