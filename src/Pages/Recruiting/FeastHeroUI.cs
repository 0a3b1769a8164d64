/*
 * Shows one hero card with its attributes, coming skills and story. `_init_` wires the buttons
 * once, and `_prepare_` reads `InitialData`, which is either a wrapper with a hero and a list or a
 * bare hero, and hands the hero to `UpdateHero`. From then on `Hero.HeroData` is the record of who
 * is on show: the arrows, the visit button and the fate button read it when they are clicked, so
 * they depend on `UpdateHero` having run.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Recruiting;

/// <summary>Shows a hero that the player could get, with buttons to the previous and next hero of the same list.</summary>
public sealed class FeastHeroUI : PopupPage
{
    /// <summary>This page and all pages that can be open below it. They are closed when the player sets out to visit the hero.</summary>
    private static readonly string[] pagesOnTheWay =
    [
        PAGE_FEAST_HERO, PAGE_HERO_LIST, PAGE_FEAST_POOL, PAGE_ACTIVITYRECHARGEONCE, PAGE_ACTIVITY,
        PAGE_WORLD_UI_ACTIVITY, PAGE_TAVERN_FEAST_UI, PAGE_CITY_STREET_TAVERN_FEAST, PAGE_CITY_STREET, PAGE_SOUL_SHOP,
    ];

    public HeroListHero Hero;
    public HeroOutlook Outlook;
    public ClipPlayer HeroPaintShow;
    public Sprite HeroLegionType1;
    public Node LeftButton;
    public Node RightButton;
    public Node CloseButton;
    public Node VisitButton;
    public Node FateButton;
    public Node StoryButton;

    /// <summary>Shows the hero's story above the page. A tap outside the text closes it.</summary>
    public Node StorySheet;

    public Node StoryCover;
    public HeroStory Story;

    private List<LocalHeroData> heroList = [];

    /// <summary>
    /// The story sheet gets the back action first. The page itself goes back only when `Close`
    /// returns false.
    /// </summary>
    public override bool tryBack() => StorySheet.Close() || base.tryBack();

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, "hero_info_in");
        LeaveBy(CloseButton);
        Events.Of(LeftButton).Click.Set(() => ChangeHero(next: false));
        Events.Of(RightButton).Click.Set(() => ChangeHero(next: true));
        Events.Of(VisitButton).Click.Set(() => HeroVisit.Offer(Hero.HeroData.BaseHeroData.Class, pagesOnTheWay));
        Events.Of(StoryButton).Click.Set(() => StorySheet.Active = true);
        Events.Of(StoryCover).Click.Set(() => StorySheet.Active = false);
        Door.To(FateButton, PAGE_HERO_FATE_UI, OnClickFateButton);
    }

    protected override void _prepare_()
    {
        var wrapper = InitialData as MenuHelper.HeroInfoDataWrapper;
        StorySheet.Active = false;
        // A bare hero comes without a wrapper, which gives an empty list here and so hides both
        // arrows below.
        heroList = [.. wrapper?.HeroList ?? []];
        LeftButton.Active = RightButton.Active = heroList.Count > 1;
        if ((wrapper?.HeroData ?? InitialData as LocalHeroData) is { } hero)
            UpdateHero(hero);
        else
            Log.Error("Page HeroInfo display without value initial data");
    }

    private void UpdateHero(LocalHeroData hero)
    {
        Hero.InitHeroData(hero);
        Hero.HeroNameLabel?.Text = HeroTexts.Promoted(hero);
        HeroLegionType1.SpriteName = Const.GetLegionName(hero.BaseHeroData.SoldierType);
        Story.Show(hero);
        Outlook.Show(hero, RadarChart.FullValue);
    }

    private void ChangeHero(bool next)
    {
        var place = heroList.FindIndex(hero => hero.BaseHeroData.ID == Hero.HeroData.BaseHeroData.ID);
        // Covers a hero who isn't in the list, and also an empty list, where the modulo below
        // would divide by zero.
        if (place < 0)
            return;
        // Wraps round at both ends. With 3 heroes, next from place 2 gives (2 + 1) % 3 = 0, and
        // previous from place 0 gives (0 + 2) % 3 = 2. Adding Count - 1 instead of subtracting 1
        // keeps the sum from going negative, because % in C# would then give a negative index.
        UpdateHero(heroList[(place + (next ? 1 : heroList.Count - 1)) % heroList.Count]);
        HeroPaintShow.Play(next ? "feast_hero_image_to_left" : "feast_hero_image_to_right");
    }

    private void OnClickFateButton()
    {
        // Entries of 0 in `Fate` don't count, so a class whose row holds only zeros gets the same
        // message as a class without a row.
        if (HeroHeroClassTable.Instance.findById(Hero.HeroData.BaseHeroData.Class) is { } row && Array.Exists(row.Fate, static fate => fate > 0))
            MenuManager.Instance.showPage(PAGE_HERO_FATE_UI, new HeroFateInitData(Hero.HeroData, isSpecially: true));
        else
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_FONT_SANS_NO_FATE_TIP"));
    }
}
