/*
 * Keeps the hero list, the portrait and the chapter cards in step with Story and Chapter, which
 * the base class holds and uses to start a chapter. _prepare_ loads the heroes and picks a story,
 * then ShowHero fills the portrait and hands the steps to prepareSteps, which picks a chapter
 * through MarkChosen. The wrap content calls ShowCard to fill hero cards, and RefreshCards updates
 * the existing ones after a tap or a new ending. When the start event arrives, the base class asks
 * CanBegin, later IsNews, and calls ShowProgress after reporting the ending.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using HeroStatus = Hufu.Game.State.LocalBiographyHeroData.Status;

namespace Hufu.Pages.Stories;

/// <summary>
/// Lists all heroes with a story, and the chapters of the selected hero. The first tap on a chapter selects it, and the second one opens its details.
/// </summary>
public sealed class BiographyHeroUI : BiographyPage
{
    private const float ArrowSeconds = 1;
    private const float ArrowSpeed = 3600;
    /// <summary>
    /// Tolerance at both ends of the list, within which the arrow for that side stays hidden.
    /// </summary>
    private const float Edge = 10;
    /// <summary>
    /// Stands for no hero in Story and for no chapter in Chapter.
    /// </summary>
    private const int Nobody = 0;

    public Button ButtonExit;
    public Image HeroPaint;
    public Label HeroName;
    public Label HeroNameSex;
    public BioCountryItemUI[] BioHeroChapter;
    public ScrollView ItemsScrollView;
    public ScrollArrows Arrows;
    public UIBetterScrollView HeroScrollView;
    public UIBetterWrapContent HeroWrapContent;
    public Button LeftArrowButton;
    public Button RightArrowButton;

    /// <summary>Id of the hero whose card the tutorial highlights.</summary>
    public int tutorialHeroClass = 7;

    /// <summary>
    /// An item's actualIndex in the wrap content is an index into this list, so refill the cards
    /// whenever the list is replaced.
    /// </summary>
    private List<LocalBiographyHeroData> heroes = [];
    private float mTimer;

    protected override bool IsHero => true;

    protected override AudioBus Bus => AudioBus.BIOGRAPHY_HERO;

    private LocalBiographyHeroData? Hero => Player.getBioHero(Story);

    /// <summary>
    /// Skips spare items whose index lies beyond the list, as ShowCard never fills them for a hero.
    /// </summary>
    private IEnumerable<BioHeroItemUI> Cards =>
        HeroWrapContent.Items.Where(item => item.actualIndex < heroes.Count).Select(static item => item.trans.Get<BioHeroItemUI>()!);

    protected override void _init_()
    {
        Arrows.Row = ItemsScrollView;
        LeaveBy(ButtonExit.Node);
        LeftArrowButton.Click.Set(() => HeroScrollView.Momentum = new Vector2(ArrowSpeed, 0));
        RightArrowButton.Click.Set(() => HeroScrollView.Momentum = new Vector2(-ArrowSpeed, 0));
        HeroWrapContent.onUpdateItem = ShowCard;
        foreach (var card in BioHeroChapter)
            Events.Of(card.BG).Click.Set(() => TapChapter(card));
    }

    protected override void _prepare_()
    {
        // Cleared before the base call, which sets both again if the page was opened with input
        // data. Otherwise a choice from an earlier visit would remain.
        Story = Nobody;
        Chapter = Nobody;
        // Starts the timer full, so the arrows are updated on the first frame in which the page is
        // shown.
        mTimer = ArrowSeconds;
        base._prepare_();
        heroes = Player.BioHeros;
        // Only the first hero is a candidate. If that one isn't unlocked, no story is selected and
        // the portrait stays hidden.
        if (Story == Nobody && heroes is [{ BioHeroStatus: HeroStatus.Unlock } first, ..])
            Story = first.HeroClass;
        HeroWrapContent.Show(heroes.Count);
        // FindIndex gives -1 if no hero matches, and the list then starts at 0.
        HeroWrapContent.MoveActualIndexPos(Math.Max(0, heroes.FindIndex(hero => hero.HeroClass == Story)));
        ShowHero();
        // Has to follow ShowHero, which selects a chapter by itself and would replace the one from
        // the input data.
        if (InitialData is BiographyInputData { CurrentStep: var fought })
            MarkChosen(fought);
        this.TellGuide(Const.TutorialChapter.CHAPTER_BIOGRAPHYHERO_BIO_PAGE);
    }

    protected override void _showEnd()
    {
        base._showEnd();
        this.ShowGuide(Guide.DATA_BIO_HERO_CLOSE, ButtonExit);
        StartTask(TellInAFrame());

        IEnumerator<Wait> TellInAFrame()
        {
            yield return Wait.Frame;
            this.TellGuide(Guide.EVENT_BIO_HERO_SHOW_END);
        }
    }

    protected override void _restore(ActionResult ended)
    {
        heroes = Player.BioHeros;
        HeroWrapContent.Show(heroes.Count, fromStart: false);
        ShowHero();
        base._restore(ended);
    }

    protected override void Leave()
    {
        this.TellGuide(Guide.EVENT_BIO_HERO_CLOSE);
        base.Leave();
        MenuManager.Instance.showPage(Const.Menu.PAGE_BIO);
    }

    protected override void OnUpdate()
    {
        mTimer += Time.RealDelta;
        if (mTimer < ArrowSeconds || !IsShowed)
            return;
        mTimer = 0;
        var panel = HeroScrollView.Panel;
        // With content 2000 wide and a clip of 800, the left arrow shows above an offset of 10 and
        // the right one below 1190.
        LeftArrowButton.Node.Active = panel.ClipOffset.X > Edge;
        RightArrowButton.Node.Active = panel.ClipOffset.X < HeroScrollView.Bounds.Width - panel.ClipSize.X - Edge;
    }

    protected override string stepCompleteText(int chapter) =>
        Util.Fill("LOC_UI_BIOGRAPHYHEROUI_BINGRAPHINES", Util.sGetHeroNameByClass(Story), Util._T(Hero?.step(chapter)?.StepData.Name ?? ""));

    protected override bool CanBegin()
    {
        // A chapter counts as reached once the player's data has an entry for it, finished or not.
        if (IsReached(Chapter))
            return true;
        MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_BIOGRAPHYHEROUI_BINGRAPHINES_OPEN_NOT_MEET_CONDITIONS"));
        return false;
    }

    /// <summary>Returns true if the player has reached this ending for the first time. Only new endings are reported to the server.</summary>
    protected override bool IsNews(int chapter, int branch) => Hero?.step(chapter)?.BranchesComplete.TryGetValue(branch, out var isComplete) == true && !isComplete;

    protected override void ShowProgress(int chapter, int branch)
    {
        // Records the ending in the local hero data first, because the card's progress and the
        // chapter list are both drawn from it. Hero isn't null here, since IsNews has already
        // found the step.
        Hero!.done(Hero.step(chapter), branch);
        RefreshCards();
        ShowHero();
    }

    private bool IsReached(int chapter) => Hero?.BioHeroData.ChapterData.ContainsKey(chapter) == true;

    private void ShowCard(UIBetterWrapContent.WrapItem item)
    {
        if (item.actualIndex >= heroes.Count)
            return;
        var card = item.trans.Get<BioHeroItemUI>()!;
        var hero = heroes[item.actualIndex];
        card.init(hero);
        card.SelectedFrame.Active = hero.HeroClass == Story;
        // Bound on each fill, because scrolling can give the same card to another hero.
        Events.Of(card.Paint).Click.Set(() => TapHero(hero));
        if (hero.HeroClass == tutorialHeroClass)
            this.ShowGuide(Guide.DATA_BIO_HERO_LIST_ITEM, item.trans);
    }

    private void RefreshCards()
    {
        foreach (var card in Cards)
        {
            // Only the selected hero's data can have changed here, so the other cards just get
            // their frame updated.
            if (card.HeroClass == Story)
                card.init(Hero!);
            card.SelectedFrame.Active = card.HeroClass == Story;
        }
    }

    private void TapHero(LocalBiographyHeroData hero)
    {
        if (hero.BioHeroStatus != HeroStatus.Unlock)
            return;
        // Tapping the selected hero again keeps the chosen chapter, since ShowHero would choose
        // anew. The tutorial is told either way.
        if (hero.HeroClass != Story)
        {
            Story = hero.HeroClass;
            RefreshCards();
            ShowHero();
        }

        this.TellGuide(Guide.EVENT_BIO_HERO_CLICK_LIST_ITEM);
    }

    private void ShowHero()
    {
        var row = HeroHeroClassTable.Instance.findById(Story);
        HeroPaint.Node.Active = row != null;
        HeroName.Text = Util._T(row?.Name1 ?? "");
        HeroNameSex.Text = Util._T(row?.Name2 ?? "");
        if (row != null)
            HeroPaint.Texture = ResourceManager.getHeroPaintByPaintId(row.PaintID);
        // Must run before Steps is read, so that the cards show the newly unlocked steps. Without
        // a hero, the empty list hides all chapter cards.
        Hero?.unlockSteps();
        prepareSteps(Hero?.Steps.Values.ToList() ?? []);
        ItemsScrollView.ResetToStart();
    }

    /// <summary>Fills the chapter cards. While some chapters are still locked, also selects the last unlocked one.</summary>
    private void prepareSteps(IReadOnlyList<BioHeroStepData> chapters)
    {
        var wasDone = true;
        var latest = Nobody;
        for (var i = 0; i < BioHeroChapter.Length; i++)
        {
            var card = BioHeroChapter[i];
            // Surplus cards are hidden, and the loop goes on so that the rest are hidden too.
            if (!(card.Node.Active = i < chapters.Count))
                continue;
            var row = chapters[i].StepData;
            var isReached = IsReached(row.ChapterID);
            // The second argument is true only if this chapter and the one before it are done. The
            // first chapter has none before it, so wasDone starts as true.
            card.init(row, chapters[i].IsDone && wasDone, !isReached, i == chapters.Count - 1);
            wasDone = chapters[i].IsDone;
            // Finds the reached chapter whose successor isn't reached: with 3 of 5 reached, the
            // third. If all 5 are reached, latest stays Nobody and no chapter is preselected,
            // except that a story's only chapter is selected once reached.
            if (isReached && (chapters.Count == 1 || (i + 1 < chapters.Count && !IsReached(chapters[i + 1].StepData.ChapterID))))
                latest = row.ChapterID;
        }

        MarkChosen(latest);
        this.ShowGuide(Guide.DATA_BIO_HERO_GRID_ITEM, BioHeroChapter[0]);
    }

    private void MarkChosen(int chapter)
    {
        Chapter = chapter;
        foreach (var card in BioHeroChapter)
            card.SelectedObj.Active = card.StepID == Chapter;
    }

    private void TapChapter(BioCountryItemUI card)
    {
        if (card.IsLocked)
            return;
        // True only on a repeated tap, or on the first tap on a preselected chapter, because the
        // selection changes further down.
        if (card.StepID == Chapter)
        {
            this.TellGuide(Guide.EVENT_BIO_HERO_CLICK_GRID_ITEM);
            // The award counts as received once the main ending is complete, even if other endings
            // are still open.
            MenuHelper.ShowBioInfoUI(Story, Chapter, varBool: true, isRecev: Hero?.step(Chapter) is { IsMainBranchComplete: true });
        }

        MarkChosen(card.StepID);
        card.MarkSeen();
        // Comes after MarkSeen, because the hero's card works out its red dot from the chapters'
        // states.
        RefreshCards();
    }
}
