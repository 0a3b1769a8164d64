/*
 * Keeps a sorted list of the player's heroes and lets the player pick one as the student. Refresh
 * rebuilds HeroList for the open tab, and the scrolling container then calls ShowHero with an
 * index into that list for each card it fills. Clicking a card hides the panel and hands the hero
 * to the page. IsProperty survives closing, and the page reads it to decide which tab of the next
 * panel to open.
 */
using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Court;

/// <summary>Lists the heroes who can study with the teacher, starting with those who would learn best.</summary>
public sealed class CityMansionLearnSelectHero : StudyPanel
{
    private const float FadeSeconds = 0.1f;

    public UIButtonName PropertyButton;
    public UIButtonName SkillButton;
    public UIBetterWrapContent HeroWrapContent;
    public Node Nobody;
    public Widget Scene;

    /// <summary>True if the tab for lessons in attributes is open, false if the tab for lessons in skills is open.</summary>
    public bool IsProperty { get; private set; } = true;

    public List<LocalHeroData> HeroList { get; private set; } = [];

    /// <param name="refresh">True to open the tab for attributes, false to open the tab that was used last.</param>
    public void Show(bool refresh)
    {
        IsProperty |= refresh;
        Node.Active = true;
    }

    protected override void OnWake()
    {
        base.OnWake();
        HeroWrapContent.onUpdateItem = cell => ShowHero(cell.trans.GetInChildren<LearnHeroForSelect>(includeInactive: true)!, cell.actualIndex);
        UIButtonName.LetChoose([PropertyButton, SkillButton], tab =>
        {
            // Clicking the open tab again would only rebuild the same list and replay the fade.
            if (IsProperty == (tab == 0))
                return;
            IsProperty = tab == 0;
            Refresh();
        });
    }

    protected override void Refresh()
    {
        var teacher = Page.Host;
        // Descending tuples compare from left to right: heroes of the teacher's class first, then
        // the sign of the grade, then stars. Grades 3 and 1 both count as 1, so stars decide
        // between them; a missing grade counts as -1. The ID settles ties. On the skill tab, a
        // hero needs at least one skill from the teacher's table row.
        HeroList =
        [
            .. Player.Heroes.Where(hero => IsProperty || hero.HeroSkills.Exists(skill => teacher.Row.SkillID.Contains(skill.BaseSkillData.ID)))
                .OrderByDescending(hero => (hero.BaseHeroData.Class == teacher.Class, Math.Sign(teacher.GradeOf(hero) ?? -1), hero.BaseHeroData.Star))
                .ThenBy(static hero => hero.BaseHeroData.ID),
        ];
        UIButtonName.MarkChosen([PropertyButton, SkillButton], IsProperty ? 0 : 1);
        Nobody.Active = HeroList.Count == 0;
        HeroWrapContent.Show(HeroList.Count);
        Scene.ShowBelow(HeroWrapContent);
        MenuHelper.AddTweenAlpha(HeroWrapContent.Node, FadeSeconds, 0, 1);
    }

    private void ShowHero(LearnHeroForSelect card, int index)
    {
        var hero = HeroList[index];
        var teacher = Page.Host;
        card.InitHeroData(teacher.Class, hero, IsProperty);
        if (teacher.GradeOf(hero) is { } grade)
            card.SetLearnEffect(grade, hero.BaseHeroData.Class == teacher.Class);
        card.Selected?.Active = hero.UID == Page.Student?.UID;
        card.ClearCdButton.Click.Set(() => OfferEndOfRest(hero));
        Events.Of(card.Background).Click.Set(() =>
        {
            Hide();
            Page.SelectHero(hero);
            Page.TellGuide(EVENT_CITY_MANSION_LEARN_CLICK_HERO_BTN);
        });
        if (index == 0)
            Page.ShowGuide(DATA_CITY_MANSION_LEARN_SELECT_HERO_PANEL, card);
    }

    private void OfferEndOfRest(LocalHeroData hero) => RestPrice.Offer(
        () => hero.CdTime,
        () => this.Ask(done => NetHelper.reqClearHeroCD(hero.UID, done), (ClearHeroCDAck reply) =>
        {
            // Clears the rest time locally for the hero named in the reply, then redraws the cards
            // without sorting again.
            Player.GetHeroByUid((long)reply.HeroId)?.CdTime = 0;
            HeroWrapContent.UpdateAllItem();
        }));
}
