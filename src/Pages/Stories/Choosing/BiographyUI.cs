/*
 * Runs the menu page from which the player reaches hero stories, country stories and mini wars.
 * _init_ connects the buttons, _prepare_ sets the red dots and the lock from the player's state,
 * and _showEnd registers buttons with the tutorial guide. The level check isMiniWorldWarUnlock is
 * shared by the lock display, the guide effect and the click handler, so the three agree. The mini
 * war dot and the guide effect also depend on callbacks, which check the page's state before they
 * act. The entry buttons hide this page before they open the next one, except when a mini war in
 * progress is entered directly.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Sieges;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Stories;

/// <summary>
/// Leads to the stories of heroes, the stories of countries, and the mini wars. If a mini war is in progress, the button for mini wars takes the
/// player directly into it.
/// </summary>
public sealed class BiographyUI : PopupPage
{
    /// <summary>
    /// The comparison with this level is strict: mini wars are locked at level 9 and open at level
    /// 10.
    /// </summary>
    private const int LastLevelWithoutWars = 9;
    private const int MiniWar = 2;

    public Button HeroButton;
    public Button CountryButton;
    public Button MiniWorldWarBtn;
    public Button ExitButton;
    public Image MiniWarPainting;

    /// <summary>Red dots of the three buttons: heroes, countries and mini wars.</summary>
    public Node[] RedPoints;

    public Node LockTip;

    private static UITipsBio Tips => UIUpdateTips.Instance.uiTipsBio;

    private static bool isMiniWorldWarUnlock => Player.PlayerLevel > LastLevelWithoutWars;

    protected override void _init_()
    {
        LeaveBy(ExitButton.Node);
        HeroButton.Click.Set(() => Enter(PAGE_BIO_HERO, Guide.EVENT_BIO_CLICK_HERO_BTN));
        CountryButton.Click.Set(() => Enter(PAGE_BIO_COUNTRY_COUNTRY, Guide.EVENT_BIO_CLICK_COUNTRY_BTN));
        MiniWorldWarBtn.Click.Set(EnterMiniWar);
    }

    protected override void _prepare_()
    {
        AudioManager.Instance.EnterAudioBus(AudioBus.BIOGRAPHY);
        RedPoints[0].Active = GetHeroIsShowRedPoint();
        RedPoints[1].Active = Tips.GetCountryShowRedPoint();
        RedPoints[2].Active = Tips.IsShowTipsMiniWar;
        // Both properties get the same value, so the tip is visible exactly when the painting is
        // turned gray here.
        LockTip.Active = MiniWarPainting.Gray = !isMiniWorldWarUnlock;
        // The dot already shows the state known so far. The callback reads it again, and checks
        // IsDestroyed because the page may be gone by then.
        Tips.GetMiniWarTips(() =>
        {
            if (!IsDestroyed)
                RedPoints[2].Active = Tips.IsShowTipsMiniWar;
        });
    }

    /// <summary>
    /// Counterpart of EnterAudioBus in _prepare_; the two calls must stay paired and name the same
    /// bus.
    /// </summary>
    protected override void _submit_() => AudioManager.Instance.LeaveAudioBus(AudioBus.BIOGRAPHY);

    protected override void FollowAlways(Following on)
    {
        Answer(Const.UIEvents.EVENT_MAIN_UI_GOAL_GET_BIO_HERO_BTN, HeroButton);
        Answer(Const.UIEvents.EVENT_MAIN_UI_GOAL_GET_BIO_COUNTRY_BTN, CountryButton);
        Answer(Const.UIEvents.EVENT_MAIN_UI_GOAL_GET_BIO_MINWAR_BTN, MiniWorldWarBtn);

        // Writes the button and its panel into the received message object, which is how the
        // sender gets its answer.
        void Answer(string question, Button button) =>
            on.Hear<Const.MainUIGoalGetButton>(question, asked =>
            {
                asked.Button = button.Node;
                asked.Panel = Node.Get<Panel>();
            });
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.DATA_BIOGRAPHY_UI_MINI_WORLD_WAR_BTN, MiniWorldWarBtn);
        this.ShowGuide(Guide.DATA_BIO_CLOSE_BTN, ExitButton);
        if (isMiniWorldWarUnlock)
            Tips.IsMiniWorldWarChapterFinish(chapter: 1, level: 1, PointAtMiniWar);
        this.ShowGuide(CHAPTER_BIOGRAPHYHERO_BIO_PAGE, HeroButton);
        this.TellGuide(CHAPTER_BIOGRAPHYHERO_BIO_PAGE);
        this.ShowGuide(CHAPTER_BIOGRAPHYCOUNTRY_BIO_PAGE, CountryButton);
        this.TellGuide(CHAPTER_BIOGRAPHYCOUNTRY_MAIN_UI);
        this.ShowGuide(Guide.DATA_BIO_COUNTRY_BTN, CountryButton);
        this.ShowGuide(Guide.DATA_BIO_HERO_BTN, HeroButton);
        this.TellGuide(Guide.EVENT_BIO_SHOW_END);
    }

    protected override void Leave()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_TIPS);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_UI_GOAL_REMOVE_GUIDE_EFFECT);
        base.Leave();
        this.TellGuide(Guide.EVENT_BIO_CLICK_CLOSE);
    }

    private static bool GetHeroIsShowRedPoint()
    {
        // Don't stop at the first hero with a new chapter. Each hero must be checked, because the check also saves which chapters are new.
        var isAnyNew = false;
        // The operator |= evaluates its right side even when isAnyNew is already true, whereas ||
        // would skip the remaining checks. The && still leaves out heroes whose status isn't
        // Unlock.
        foreach (var hero in Player.BioHeros)
            isAnyNew |= hero.BioHeroStatus == LocalBiographyHeroData.Status.Unlock && Tips.GetHeroRedPointByClass(hero.HeroClass);
        return isAnyNew;
    }

    private void PointAtMiniWar(bool isUnfought)
    {
        // The page may have been closed before this callback runs, so the effect is only requested
        // while the page is showing.
        if (isUnfought && IsShowed)
        {
            MenuManager.Instance.sendEvent(
                Const.UIEvents.EVENT_MAIN_UI_GOAL_SET_GUIDE_EFFECT,
                new Const.MainUIGoalSetGuideEffect(MiniWorldWarBtn.Node, GoalType.BIOGRAPHY_COUNTRY, Node.Get<Panel>()!));
        }
    }

    private void Enter(string page, string moment)
    {
        MenuManager.Instance.hidePage(PageName);
        MenuManager.Instance.showPage(page);
        this.TellGuide(moment);
    }

    private void EnterMiniWar()
    {
        if (!isMiniWorldWarUnlock)
        {
            Tip.Say("LOC_MINI_WORLD_WAR_UNLOCK_TIP");
            return;
        }

        // Without a matching war the result is null, and the pattern rejects null as well as a UID
        // of 0. Both cases open the list instead. A war without BaseWorldWarData never matches.
        if (WorldData.Instance.WorldWars.Values.FirstOrDefault(static war => war.BaseWorldWarData?.WarType == MiniWar) is { UID: not 0 } war)
        {
            SiegeEntry.Enter(war.UID, WorldWarSceneType.MINI_WORLD_WAR);
        }
        else
        {
            MenuManager.Instance.hidePage(PageName);
            MenuManager.Instance.showPage(PAGE_MINI_WORLD_WAR_LIST);
        }

        this.TellGuide(Guide.EVENT_BIOGRAPHY_UI_CLICK_MINI_WORLD_WAR_BTN);
    }
}
