/*
 * Guides the player from the choice of a hero to the end of a duel. The list in ChoosePage reports
 * the choice by an event, and Start then asks the server for the duel. The reply leads through
 * Enter to the loading of the duel, or ends the waiting if the server refuses. When the duel is
 * done, OnVSDone closes the page and shows what follows. The flags isAsking and isFighting mark
 * these stages and let the page ignore events that belong to duels of other pages.
 */
using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Duel;

/// <summary>Shows the opponent of a duel and lets the player choose a hero. The page stays open in the background during the duel.</summary>
public sealed class VSChooseHeroUI : PopupPage
{
    public Image MyHeroPaint;
    public Node MyPlate;
    public Label MyHeroName;
    public Label MyHeroStrength;
    public Image OpponentHeroPaint;
    public Label OpponentHeroName;
    public Label OpponentHeroStrength;
    public Label CdTimeLabel;
    public Node UnknownHero;
    public Button BackButton;
    public Button SelectHint;
    public VSChooseHeroUIChoose ChoosePage;
    public Button ChangeHeroButton;
    public Button StartVSButton;

    /// <summary>Shown instead of <see cref="StartVSButton"/> if the duel is part of a story. This button tells the story to start the duel.</summary>
    public Button StartBtn;
    public Node HeroChallengeBg;
    public Node AwardsWin;
    public PrizeRow Prizes;

    /// <summary>
    /// UID of the chosen hero. The value 0 set in _prepare_ means no choice yet, and MyHero is null
    /// as long as no hero has this UID.
    /// </summary>
    private long chosen;

    /// <summary>True while this page waits for the reply to its request for a duel. Duels that other pages have requested are ignored here.</summary>
    private bool isAsking;
    /// <summary>
    /// True from the accepted request on. Only _prepare_ resets it, so it is still set while
    /// OnVSDone runs.
    /// </summary>
    private bool isFighting;

    private MenuHelper.VSChooseHeroDataWrapper Duel => (MenuHelper.VSChooseHeroDataWrapper)InitialData!;

    private LocalHeroData? MyHero => Player.GetHeroByUid(chosen);

    /// <summary>
    /// Tells how to read Duel.Id: as a hero class for these three types, as a step number for
    /// BIOGRAPHY, and as an enemy ID otherwise.
    /// </summary>
    private bool IsAgainstClass => Duel.VSType is VSType.PRACTICE or VSType.NEWADV or VSType.CHALLENGE;

    protected override void _init_()
    {
        LeaveBy(BackButton.Node);
        foreach (var way in (ReadOnlySpan<Node>)[MyHeroPaint.Node, UnknownHero, SelectHint.Node, ChangeHeroButton.Node])
            Events.Of(way).Click.Set(() => ShowChoice(isListOpen: true));
        StartVSButton.Click.Set(Start);
        // ShowChoice shows this button only when a hero is chosen, so MyHero isn't null here.
        StartBtn.Click.Set(() =>
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_VS_BIO_SELECT_HERO, new Const.BioBattleVSData(MyHero!.BaseHeroData.Class, isGoOn: true)));
    }

    protected override void _prepare_()
    {
        // The choice must be cleared before ShowChoice runs, since that method derives the visible
        // parts from it.
        chosen = 0;
        isAsking = false;
        isFighting = false;
        HeroChallengeBg.Active = Duel.HeroChallengeId != 0;
        BackButton.Node.Active = !Duel.isSpeciall;
        ShowChoice(isListOpen: false);
        UpdateOpponentHero();
        ShowTeachersRest();
        ShowPracticeAward();
    }

    protected override void Follow(Following on)
    {
        // The sender passes an object to be filled in, and reads the hero from it after sending
        // the event. It stays null if nobody is chosen.
        on.Hear<Const.VSChooseMyHeroData>(Const.UIEvents.EVENT_VS_CHOOSE_HERO_GET_MY_HERO, question => question.heroData = MyHero!);
        on.Hear<Const.VSChooseMyHeroData>(Const.UIEvents.EVENT_VS_CHOOSE_HERO_CHOOSE_HERO_METHOD, choice =>
        {
            chosen = choice.heroData.UID;
            ShowChoice(isListOpen: false);
        });
        on.Hear(Player.OnVsBattleBegin, Enter);
        on.Hear(Player.OnVsBattleRefused, () => StopAsking());
        on.Hear(VSLoading.OnVSDone, OnVSDone);
        on.Every(1, ShowTeachersRest);
    }

    /// <summary>Closes the page. Does nothing after a duel has been requested, because the player may already have paid for it.</summary>
    protected override void Leave()
    {
        // A pending request blocks leaving only while the waiting page is shown. Once that page is
        // gone, the player can leave even without a reply.
        if (isFighting || (isAsking && MenuManager.Instance.isPageShowed(Const.Menu.PAGE_WAITING)))
            return;
        if (Duel.VSType != VSType.BIOGRAPHY)
        {
            base.Leave();
            if (Duel.VSType is VSType.NEWADV or VSType.CHALLENGE)
                IPlayerFigure.LeaveTheRoad();
            return;
        }

        // Leaving a story duel also ends the story, so the player must confirm first. Only then
        // are the story flags cleared and the story page hidden.
        MenuHelper.Confirm(Util._T("LOC_UI_FONT_SANS_BIO_IS_CUREENT_LEAVE"), () =>
        {
            Player.IsBioHeroBattle = Player.IsBioHero = false;
            MenuManager.Instance.hidePage(Const.Menu.PAGE_BIO_HERO_INFO_STORY);
            base.Leave();
        });
    }

    /// <summary>
    /// Derives the visibility of all parts from two facts: whether a hero is chosen and whether the
    /// list is open. The start and change buttons need a hero and a closed list. Of the two start
    /// buttons, isSpeciall selects one, so they never appear together.
    /// </summary>
    private void ShowChoice(bool isListOpen)
    {
        var hero = MyHero;
        var isReady = hero != null && !isListOpen;
        ChoosePage.Node.Active = isListOpen;
        UnknownHero.Active = hero == null;
        SelectHint.Node.Active = hero == null && !isListOpen;
        MyHeroPaint.Node.Active = MyPlate.Active = hero != null;
        ChangeHeroButton.Node.Active = isReady;
        StartBtn.Node.Active = isReady && Duel.isSpeciall;
        StartVSButton.Node.Active = isReady && !Duel.isSpeciall;
        if (hero == null)
            return;
        MyHeroPaint.Texture = ResourceManager.getHeroPaintByClass(hero.BaseHeroData.Class);
        MyHeroName.Text = HeroTexts.Name(hero);
        MyHeroStrength.Text = $"{hero.Strength}";
    }

    private void UpdateOpponentHero()
    {
        var enemy = Duel.VSType == VSType.BIOGRAPHY ? EnemyOfStep() : Duel.Id;
        var who = IsAgainstClass ? Duellist.LoadFromHeroClass(Duel.Id) : Duellist.LoadFromEnemy(enemy);
        // For a hero class, the strength in the world data comes first and the hero table is the
        // fallback. If nothing is found, the text stays empty.
        var strength = !IsAgainstClass ? EnemyEnemyTable.Instance.findById(enemy)?.Strength
            : WorldData.Instance.GetHeroClass(Duel.Id)?.Strength ?? HeroHeroTable.Instance.findByClass(Duel.Id)?.Strength;
        OpponentHeroPaint.Texture = ResourceManager.getHeroPaintByPaintId(who.PaintId);
        OpponentHeroName.Text = Util._T(who.NameKey);
        OpponentHeroStrength.Text = $"{strength}";
    }

    /// <summary>
    /// In a story, Duel.Id is the number of a step within the chapter given by wareId and eventId.
    /// With Duel.Id 3, for example, the enemy comes from the row whose Step is 3; a missing row
    /// gives 0.
    /// </summary>
    private int EnemyOfStep() =>
        BiographyStepsTable.Instance.findByIdAndChapter(Duel.wareId, Duel.eventId).Find(step => step.Step == Duel.Id)?.BattleVSHeroID ?? 0;

    private void ShowPracticeAward()
    {
        var award = VSVSTable.Instance.filter(row => row.heroclass == Duel.Id && row.Type == VSType.PRACTICE).LastOrDefault()?.WinAwardId ?? 0;
        if (AwardsWin.Active = Duel.VSType == VSType.PRACTICE && award != 0)
            Prizes.Show(award);
    }

    /// <summary>
    /// Runs once on opening and then every second, so the remaining time counts down. Below 1
    /// second, or if the opponent isn't a hero class, the label is emptied.
    /// </summary>
    private void ShowTeachersRest() => CdTimeLabel.Text = IsAgainstClass && Util.GetHeroCdTime(Duel.Id) is >= 1 and var left
        ? Util.ConvertSecondToCdTime(left, showHour: true, showSecond: true)
        : "";

    private void Start()
    {
        // Set before the request goes out, so that the reply is recognized as belonging to this
        // page.
        isAsking = true;
        MenuHelper.ShowWaiting();
        NetHelper.reqVSBattleBegin(Duel.VSType, chosen, Duel.Id, Duel.wareId, Duel.eventId, Duel.HeroChallengeId);
    }

    /// <summary>Stops waiting for the server's reply to the request for a duel. Returns false if the page wasn't waiting for a reply.</summary>
    private bool StopAsking()
    {
        if (!isAsking)
            return false;
        isAsking = false;
        MenuHelper.HideWaiting();
        return true;
    }

    private void Enter()
    {
        // Without a pending request, the duel was started elsewhere, and this page must not open
        // the loading screen.
        if (!StopAsking())
            return;
        isFighting = true;
        VSLoading.Show(true);
    }

    private void OnVSDone()
    {
        if (!isFighting)
            return;
        // Calls the base method, because this class's own Leave returns at once while isFighting
        // is set.
        base.Leave();
        // A hero challenge takes precedence: its dialog opens instead of the adventure's award
        // being collected.
        if (Duel.HeroChallengeId != 0)
            MenuManager.Instance.showPage(Const.Menu.PAGE_WORLD_HERO_CHALLENGE_DIALOG, new MenuHelper.WorldHeroChallengeWrapper(Duel.HeroChallengeId));
        else if (Duel.VSType == VSType.NEWADV && Player.AdvDataNew.getEvent(Duel.wareId, Duel.eventId) is { } adventure)
            Player.AdvDataNew.ReceiveAward(adventure);
        if (Duel.VSType == VSType.NEWADV)
            IPlayerFigure.LeaveTheRoad();

        if (Player.LimitEventAward is not { } award)
            return;
        // Cleared before the award page opens, so that the same award isn't shown a second time.
        Player.LimitEventAward = null;
        MenuHelper.ShowAwardPage(award, null);
    }
}
