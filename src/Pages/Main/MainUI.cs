/*
 * Connects the main screen to the rest of the game: links its buttons to pages, offers them to the
 * tutorial, and turns server and interface events into pages, sounds and news marks. _init_ sets
 * the links and _showEnd registers the tutorial's targets. Follow and FollowAlways attach the
 * handlers to the Following they receive, and Follow also asks the server for current data.
 * OnLoadWorldUI opens the pages around the world view and may set the level-up page aside for
 * OnRestoreLastWorldUI.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using Hufu.Game.Startup.Platform;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Protocol;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Main;

/// <summary>The main screen. It stays open while the player moves between world, camp and cities. Its parts update themselves.</summary>
public sealed class MainUI : MenuPanel
{
    /// <summary>
    /// Inclusive threshold: a player at exactly level 8 qualifies. Follow tests it for the level
    /// the player already has, OnLevelChanged for later levels.
    /// </summary>
    private const int LevelOfActivities = 8;

    public GoalCard GoalButton;
    public MainMenu Menu;
    public PlaceButtons Places;
    public MainButton AdviserButton;
    public Button CityBattleBtn;
    public Button MyBuffListBtn;
    public Button HelpButton;
    public Button VietnamWarningButton;

    protected override void _init_()
    {
        Door.Lead(AdviserButton, PAGE_MILITARYGUIDE);
        Door.Lead(CityBattleBtn, PAGE_CITY_BATTLE_UI);
        Door.Lead(MyBuffListBtn, PAGE_MY_BUFF_LIST_UI);
        Door.Lead(HelpButton, PAGE_HELP_ASSISTANT);
        Door.Lead(VietnamWarningButton, PAGE_VIETNAM_WARNING);
        // The link above is set in each build; only the button's visibility depends on the
        // language.
        VietnamWarningButton.Node.Active = BuildConfig.Instance.Lang == LocalizationManager.Language.VIETNAM;
    }

    protected override void _submit_() => this.HideFromGuide();

    /// <summary>
    /// Tells the tutorial which buttons it can point at. Also restores the heroes' normal bonuses, because a battle replaces them with its own.
    /// </summary>
    protected override void _showEnd()
    {
        this.ShowGuide(DATA_MAIN_CAMP_BUTTON, Places.NewCampBtn);
        this.ShowGuide(DATA_MAIN_WORLD_BUTTON, Places.NewWorldBtn);
        this.ShowGuide(DATA_MAIN_GO_HOME_BUTTON, Places.CampButton);
        this.ShowGuide(DATA_MAIN_CHAPTER_TASK_BUTTON, GoalButton);
        this.ShowGuide(CHAPTER_HERO_CHALLENGE_MAIN_UI, AdviserButton);
        // These chapters take place in the camp, so they all point at the same button as
        // DATA_MAIN_CAMP_BUTTON.
        foreach (var work in (string[])[CHAPTER_ADVANTURE_MAIN_UI, CHAPTER_CAMPBASE_MAIN_UI,
            CHAPTER_CAMPMARKET_MAIN_UI, CHAPTER_CAMPPRIVISIONS_MAIN_UI])
        {
            this.ShowGuide(work, Places.NewCampBtn);
        }

        Menu.RegisterWithTutorial();
        EffectData.Instance.UpdatePlayerBuffData();
        EffectData.Instance.UpdateGodSoldierBuffData();
    }

    /// <summary>
    /// Asks again at each change from the threshold upwards, not just when it is crossed: 7 to 8
    /// and 8 to 9 both send the two requests, while 6 to 7 sends neither.
    /// </summary>
    private static void OnLevelChanged(int old, int level)
    {
        if (level >= LevelOfActivities)
        {
            NetHelper.reqGetUserAttr(USER_ATTR.SVR_DAY_ARENA_TIMES_KEY);
            NetHelper.reqGetActiveAttr();
        }

        // Reported for each level change, also below the threshold. The values go as text in a
        // fixed order: id, name, old level, new level.
        PlayerData.SDKDataEventHandle("OnPlayerLevelChanged", [$"{Player.PlayerId}", Player.PlayerName, $"{old}", $"{level}"]);
    }

    private static void PlayMailSound() => Audio.Play(Const.SoundEffect.NEW_MAIL);

    private static void PlayChatSound() => Audio.Play(Const.SoundEffect.NEW_MESSAGE);

    /// <summary>
    /// A message with an error code opens no award page.
    /// </summary>
    private static void OnGiveAward(NetMessage message)
    {
        if (Util.CheckError(message) == ErrorCode.NoError)
            MenuHelper.ShowAwardPage(message.GetData<GiveAward>()?.Award, null);
    }

    private static void OnLoadWorldUI(EventArgs args)
    {
        var pages = MenuManager.Instance;
        pages.showPage(PAGE_MAIN_TASK_INFO);
        foreach (var page in (string[])[PAGE_ESC_BUTTON, PAGE_CHAT_WORLD, PAGE_WORLD_WAR_REPORT, PAGE_QUEST_SHORTCUT])
            pages.showPage(page, isTransition: false);
        // The event is sent from the page's callback, not right after this call, so that the map
        // page is there to receive it.
        pages.showPage(PAGE_MINI_MAP, static _ => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_INIT_MAP), isTransition: false);
        pages.preloadPage(PAGE_WORLD_MAP);
        pages.hidePage(PAGE_WORLD_BACKGROUND);
        // The menu buttons stay hidden until the player has completed the guide for newcomers.
        pages.sendEvent(TutorialSystem.Instance.IsCompleteNewGuide() ? Const.UIEvents.EVENT_MAIN_SHOW_MENU_BUTTONS : Const.UIEvents.EVENT_MAIN_HIDE_MENU_BUTTONS);
        // The level-up page isn't opened here. It is handed to the restore manager, which
        // OnRestoreLastWorldUI calls when its event arrives.
        if (Player.PlayerLevelUped)
            WorldMenuRestoreManager.addLastWorldUI(new LastWorldUIInfo(PAGE_LEVEL_UP), isClear: false);
    }

    private static void OnRestoreLastWorldUI(EventArgs args) => WorldMenuRestoreManager.restoreLastWorldUI();

    protected override void Follow(Following on)
    {
        // OnLevelChanged hears only changes, so a player who already has the level needs this
        // request here.
        if (Player.PlayerLevel >= LevelOfActivities)
            NetHelper.reqGetActiveAttr();
        NetHelper.reqCampState();
        NetHelper.reqSkillFragmnet();
        foreach (var news in (string[])[Const.UIEvents.EVENT_ADVISER_SET_MILITARY, Const.UIEvents.EVENT_REFRESH_ADVISER_RED_POINT])
            on.Hear(news, ShowAdviserNews);
        // The events above report only later changes; this call sets the mark for the state that
        // exists now.
        ShowAdviserNews();
        on.Hear(Player.OnPlayerLevelChanged, OnLevelChanged);
        on.Hear(Const.UIEvents.EVENT_LOAD_WORLD_UI, OnLoadWorldUI);
        on.Hear(Const.UIEvents.EVENT_RESTORE_LAST_WORLD_UI, OnRestoreLastWorldUI);
        on.Handle(MessageId.GiveAward, OnGiveAward);
        on.Every(1, static () => Newcomers.PresentUnseen());

        // Keep the current PaymentManager, so that the handler can be removed from it later. After a change of scene, PaymentManager.Instance returns
        // a new object.
        var payments = PaymentManager.Instance;
        payments.onPurchaseRecordChange += TellPurchase;
        on.AtEnd(() => payments.onPurchaseRecordChange -= TellPurchase);

        // A named function gives the same handler for adding and removing. Two separate lambdas
        // would not match, and the subscription would remain.
        static void TellPurchase() => MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_TIPS);
    }

    protected override void FollowAlways(Following on)
    {
        on.Hear<Const.SetHeroDecomSound>(Const.UIEvents.EVENT_SET_HERO_DECOM_SOUND, static order => MenuHelper.IsDecompositionSoundDue = order.CanPlay);
        on.Hear(Player.OnMailChanged, PlayMailSound);
        on.Hear(Player.OnNewChatMsg, PlayChatSound);
        on.Hear<Const.MainUIGoalGetButton>(Const.UIEvents.EVENT_MAIN_UI_GOAL_GET_HERO_BTN_MAIN, TellHeroButton);
        // The menu's subscriptions share this Following, so they end together with those above.
        Menu.Features.FollowUnlocks(on);
    }

    private void ShowAdviserNews() => AdviserButton.HasNews = UIUpdateTips.Instance.uiTipsAdviser.IsRedPoint;

    /// <summary>
    /// Answers by writing into the event's own object, from which the sender can read the button
    /// and its panel.
    /// </summary>
    private void TellHeroButton(Const.MainUIGoalGetButton wanted)
    {
        // Depends on the order of BottomButtons: index 6 is the seventh entry. Reordering the list
        // hands over another button, and fewer than seven entries make this throw.
        wanted.Button = Menu.Features.BottomButtons[6].Node;
        wanted.Panel = Node.Get<Panel>();
    }
}
