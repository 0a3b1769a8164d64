using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using Chapter = Hufu.Game.Core.Const.TutorialChapter;
using Guide = Hufu.Game.Core.Const.TutorialGuide;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Main;

/// <summary>The buttons of the main screen that can be folded away, and their red dots.</summary>
public sealed class MainMenu : PagePart
{
    private const float FadeSeconds = 0.15f;

    public FeatureBar Features;

    /// <summary>Buttons of the bag, the friends and the shop, in this order.</summary>
    public MainButton[] RightButtons;

    /// <summary>Parent of all entries that can be folded away.</summary>
    public Node Entries;

    public Button MenuButton;

    /// <summary>Icon of the menu button. It rotates when the menu opens or closes.</summary>
    public Node MenuButtonChild;

    /// <summary>Shown if there are unread mails while the menu is folded.</summary>
    public Node MenuButtonUnreadEffect;

    /// <summary>
    /// Shown on the friends button when a mail arrives, until all mails are read. While the menu is folded, <see cref="MenuButtonMailEffect"/> is
    /// shown instead.
    /// </summary>
    public Node NewMailRemindEffect;

    public Node MenuButtonMailEffect;

    /// <summary>Events that tell the tutorial that the menu is unfolded.</summary>
    private static readonly string[] unfolded =
    [
        Chapter.CHAPTER_MENU_BTN_SHOW, Chapter.CHAPTER_CYCLEBATTLE_MAIN_UI_BUTTON, Chapter.CHAPTER_EQUIPFORGE_MAIN_UI,
        Chapter.CHAPTER_EQUIPSTRENGTHEN_MAIN_UI,
    ];

    private readonly LentRoom room = new();
    private bool isOpen = true;
    private GameTask? move;
    private bool areRedDotsStale;

    /// <summary>True if the game must ask the server whether the player can collect an award of a mini war.</summary>
    private bool areWarAwardsStale;

    protected override void OnWake()
    {
        MenuButton.Click.Set(Toggle);
        var bottom = Features.BottomButtons;
        Door.To(bottom[0], PAGE_PVP, EnterArena);
        Lead(bottom[1], FunctionType.BIOGRAPHY, PAGE_BIO, Guide.EVENT_MAIN_CLICK_BIO_BUTTON);
        Door.To(bottom[2], PAGE_CYCLE_BATTLE, () =>
        {
            this.TellGuide(Guide.EVENT_MAIN_CLICK_CYCLE_BATTLE_BUTTON);
            MenuManager.Instance.showPage(PAGE_CYCLE_BATTLE);
        });
        Door.To(bottom[3], PAGE_WEAPON_ENTRANCE, EnterWeapons);
        Door.To(bottom[4], PAGE_GUILD_MY_INFO, EnterLegion);
        Door.Lead(bottom[5], PAGE_TEAM);
        Door.To(bottom[6], PAGE_HERO_LIST, () =>
        {
            this.TellGuide(Guide.EVENT_MAIN_CLICK_HERO_BUTTON);
            MenuManager.Instance.showPage(PAGE_HERO_LIST);
        });
        Door.Lead(RightButtons[0], PAGE_BAGPANEL);
        Door.Lead(RightButtons[1], PAGE_FRIEND);
        Door.To(RightButtons[2], PAGE_SHOP_PANEL_UI, static () => MenuHelper.ShowShopRechargePanel(ShopShowUIType.shop));
    }

    /// <summary>Registers the buttons to which lessons point, including the one that unfolds the menu.</summary>
    internal void RegisterWithTutorial()
    {
        var bottom = Features.BottomButtons;
        Register(bottom[1], Guide.DATA_MAIN_BIO_BUTTON, Chapter.CHAPTER_BIOGRAPHYHERO_MAIN_UI, Chapter.CHAPTER_BIOGRAPHYCOUNTRY_MAIN_UI);
        Register(bottom[2], Guide.DATA_MAIN_CYCLE_BATTLE_BUTTON, Chapter.CHAPTER_CYCLEBATTLE_MAIN_UI_BUTTON);
        Register(bottom[3], Chapter.CHAPTER_EQUIPFORGE_MAIN_UI_GIRD, Chapter.CHAPTER_EQUIPSTRENGTHEN_MAIN_UI_GRID);
        Register(bottom[5], Guide.DATA_MAIN_TEAM_BUTTON);
        Register(bottom[6], Guide.DATA_MAIN_HERO_BUTTON, Chapter.CHAPTER_HEROSTARUP_MAIN_UI);
        Register(MenuButton, Chapter.CHAPTER_CYCLEBATTLE_MAIN_UI, Chapter.CHAPTER_EQUIPFORGE_MAIN_UI, Chapter.CHAPTER_EQUIPSTRENGTHEN_MAIN_UI);
        RegisterFoldedMenu();

        void Register(Component button, params string[] names)
        {
            foreach (var name in names)
                this.ShowGuide(name, button);
        }
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnGetNewHeroOrActiveHero, Refresh);
        on.Hear(Player.OnRankChanged, Refresh);
        on.Hear(Player.PlayerAttributeData.OnAttributeChanged, _ => areWarAwardsStale = true);
        on.Hear(Const.UIEvents.ON_UPDATE_MAINUI_TIPS, _ => areRedDotsStale = true);
        on.Hear(Const.UIEvents.ON_UPDATE_MAINUI_EMAIL_EFF, () => (isOpen ? NewMailRemindEffect : MenuButtonMailEffect).Active = true);
        on.Hear(Const.UIEvents.ON_UPDATE_MAINUI_GUILD_EFF, AskForSalary);
        on.Hear(Player.OnGuildChanged, AskForSalary);
        on.Hear(Const.UIEvents.EVENT_MAIN_SHOW_MENU_BUTTONS, args =>
        {
            if (MenuHelper.IsMeant(MenuHelper.LowerMenu, args))
                Move(open: true, atOnce: true);
        });
        on.Hear(Const.UIEvents.EVENT_MAIN_HIDE_MENU_BUTTONS, MakeRoom);
        AskForSalary();
        areWarAwardsStale = true;
    }

    protected override void Refresh() => areRedDotsStale = true;

    protected override void OnUpdate()
    {
        if (room.ComesBack())
            Move(open: true, atOnce: false);
        if (areWarAwardsStale)
        {
            areWarAwardsStale = false;
            UIUpdateTips.Instance.uiTipsBio.GetMiniWarTips(Refresh);
        }

        if (!areRedDotsStale)
            return;
        areRedDotsStale = false;
        UpdateRedDots(UIUpdateTips.Instance);
    }

    private void UpdateRedDots(UIUpdateTips tips)
    {
        var bottom = Features.BottomButtons;
        RightButtons[0].HasNews = tips.uiTipsBag.GetBagPropTips();
        RightButtons[1].HasNews = tips.uiTipsSocial.IsSocialTipActive();
        RightButtons[1].IsQuiet = !tips.uiTipsSocial.IsSomebodyTalking();
        bottom[0].HasNews = tips.uiTipsPvp.IsPvpTipActive();
        bottom[1].HasNews = tips.uiTipsBio.GetHeroIsShowRedPoint() || tips.uiTipsBio.IsShowTipsMiniWar;
        bottom[3].HasNews = tips.uiTipWeapon.GetWeaponMainUITips();
        bottom[6].HasNews = tips.uiTipsGenerals.GetIsShowRedPoint() || tips.uiTipsHeroList.IsHeroListTipActive();
        var hasUnreadMail = Player.GetTotalMailUnreadNum(isAll: true, isBattle: false) > 0;
        MenuButtonUnreadEffect.Active = !isOpen && hasUnreadMail;
        NewMailRemindEffect.Active &= hasUnreadMail;
        MenuButtonMailEffect.Active &= hasUnreadMail && !isOpen;
    }

    private void Lead(MainButton button, FunctionType function, string page, string told) => Door.To(button, page, () =>
    {
        if (!Util.TryEnterFunc(function))
            return;
        Features.MarkAsSeen(function);
        this.TellGuide(told);
        MenuManager.Instance.showPage(page);
    });

    /// <summary>Opens the arena. The button keeps its "new" mark until the player has closed the arena's introduction.</summary>
    private static void EnterArena()
    {
        if (Util.TryEnterFunc(FunctionType.ARENARANK))
            MenuManager.Instance.showPage(PAGE_PVP);
    }

    private void EnterWeapons()
    {
        if (!Util.TryEnterFunc(FunctionType.WEAPON))
            return;
        var isFirstVisit = GoalLinks.IsFirstVisitToWeapons;
        Features.MarkAsSeen(FunctionType.WEAPON);
        GoalLinks.ShowWeapons(isFirstVisit);
    }

    /// <summary>Opens the player's guild, or the list of guilds if they have none.</summary>
    private void EnterLegion()
    {
        if (!Util.TryEnterFunc(FunctionType.GUILD))
            return;
        Features.MarkAsSeen(FunctionType.GUILD);
        MenuManager.Instance.sendEvent(
            Const.UIEvents.EVENT_MAIN_UI_GOAL_GOTO_GUIDE, new Const.MainUIGoalGoToGuide(GoalType.GUILD_DONATE, cityId: 0, itemId: -1));
    }

    /// <summary>Lets the tutorial point at the button that opens the menu. While the menu is open, there is nothing to point at.</summary>
    private void RegisterFoldedMenu() => this.ShowGuide(Chapter.CHAPTER_MENU_BTN_DATA, isOpen ? null : MenuButton);

    private void AskForSalary() => UIUpdateTips.Instance.uiTipsGuild.UpdateGuildSalary(() =>
    {
        var guild = UIUpdateTips.Instance.uiTipsGuild;
        Features.Alive()?.BottomButtons[4].HasNews = Player.GuildId != 0
            && (guild.IsCanGetSalary || guild.IsCanDonate || guild.IsOccupancyRankAward)
            && Player.FuncOpenData.GetFuncState(FunctionType.GUILD) == FuncOpenState.OPENED;
    });

    private void Toggle()
    {
        if (move is not { IsDone: false })
            Move(!isOpen, atOnce: false);
        if (MenuManager.Instance.isPageShowed(PAGE_CAMP))
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CAMP_HIDE_BUTTONS);
    }

    private void MakeRoom()
    {
        if (isOpen)
            room.Lend();
        Move(open: false, atOnce: true);
    }

    /// <summary>Folds or unfolds the menu. The last call wins, even during an animation.</summary>
    private void Move(bool open, bool atOnce)
    {
        if (open)
            room.Forget();
        if (open == isOpen)
            return;
        move?.Stop();
        move = StartTask(MoveButtons(open, atOnce));
    }

    /// <summary>
    /// Shows or hides the buttons. Unless <paramref name="atOnce"/> is true, the buttons fade, and each starts one frame after the one before. Hidden
    /// buttons are deactivated so that they can't be tapped.
    /// </summary>
    private IEnumerator<Wait> MoveButtons(bool open, bool atOnce)
    {
        isOpen = open;
        var seconds = atOnce ? 0 : FadeSeconds;
        Tween.StopAll(MenuButtonChild);
        Tween.Rotate(MenuButtonChild, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (open ? -45 : 135) * MathF.PI / 180), seconds, local: true);
        Entries.Active = true;
        var from = open ? 0 : 1;
        var to = open ? 1 : 0;
        foreach (var entry in Features.BottomButtons.Concat(RightButtons).Where(static entry => entry.Node.Active))
        {
            MenuHelper.AddTweenAlpha(entry.Node, seconds, from, to);
            if (!atOnce)
                yield return Wait.Frame;
        }

        if (!atOnce)
            yield return Wait.Seconds(FadeSeconds);
        Entries.Active = open;
        Refresh();
        RegisterFoldedMenu();
        if (!open)
            yield break;
        foreach (var moment in unfolded)
            this.TellGuide(moment);
    }
}
