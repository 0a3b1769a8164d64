using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Main;

/// <summary>The buttons beside the small map: what they open, their red dots, and how they fold away.</summary>
public sealed partial class MiniMapMenu : PagePart
{
    private const float FadeSeconds = 0.15f;

    /// <summary>Parent of all entries that can be folded away.</summary>
    public Node Entries;

    /// <summary>Buttons of the upper row, in the order of <see cref="TopButton"/>.</summary>
    public MainButton[] TopButtons;

    /// <summary>Buttons of the rankings and of the award for time spent in the game, in this order.</summary>
    public MainButton[] SecondButtons;

    public OnlineAwardEntry OnlineAward;
    public Button MenuButton;
    public Node MenuArrow;

    /// <summary>
    /// Names of the two tutorial steps in which the player unfolds this menu. The tutorial finds <see cref="MenuButton"/> under these names, to
    /// highlight the button. When the menu has unfolded, it sends an event with each of these names. The event ends the step of the same name.
    /// </summary>
    private static readonly string[] unfolded = [Const.TutorialChapter.CHAPTER_FEAST_MAIN_UI, Const.TutorialChapter.CHAPTER_BANQUET_MAIN_UI];

    private readonly LentRoom room = new();
    private GameTask? move;
    private bool arePointsStale;

    public bool IsMenuShowed { get; private set; }

    private static UITipsActive Activities => UIUpdateTips.Instance.uiTipsActive;

    private static UITipsFeast Draws => UIUpdateTips.Instance.uiTipsFeast;

    public MainButton this[TopButton place] => TopButtons[(int)place];

    public void ShowMenuButtons(bool immediately)
    {
        room.Forget();
        if (IsMenuShowed)
        {
            TellTutorialOfMenu();
            return;
        }

        Move(open: true, immediately);
        Activities.GetAllActivityState();
        OnRefreshMiniUITips();
    }

    public void HideMenuButtons(bool immediately)
    {
        if (IsMenuShowed)
            Move(open: false, immediately);
    }

    internal void LeadDoors()
    {
        MenuButton.Click.Set(OnClickMenuButton);
        Door.To(this[TopButton.BUTTON_FULI], Const.Menu.PAGE_FU_LI, OnClickFuli);
        Door.To(this[TopButton.BUTTON_ACTIVITY], Const.Menu.PAGE_ACTIVITY, static () => Open(Const.Menu.PAGE_WORLD_UI_ACTIVITY));
        Door.Lead(this[TopButton.BUTTON_HUOYUE], Const.Menu.PAGE_HUO_YUE);
        Door.Lead(this[TopButton.BUTTON_RECHARGE], Const.Menu.PAGE_ACTIVITYRECHGIVEHERO);
        Lead(TopButton.BUTTON_FEAST, Const.Menu.PAGE_TAVERN_FEAST_UI, Const.Menu.PAGE_MAIN, Const.TutorialGuide.EVENT_MINIMAP_UI_CLICK_FEAST_BTN);
        Lead(TopButton.BUTTON_ASSISTANT, Const.Menu.PAGE_WORLD_WAR_LIST, Const.Menu.PAGE_MINI_MAP, Const.TutorialGuide.EVENT_MINI_MAP_CLICK_ASSISTANT_BUTTON);
        Lead(TopButton.BUTTON_WORLD_EVENTS, Const.Menu.PAGE_WORLD_OBJECTIVES_SELECT, Const.Menu.PAGE_MINI_MAP,
            Const.TutorialGuide.EVENT_MINI_MAP_CLICK_WORLD_EVENTS_BUTTON);
        Door.To(this[TopButton.BUTTON_BANQUET], Const.Menu.PAGE_BANQUET_LIST, OnClickBanquet);
        Door.Lead(SecondButtons[0], Const.Menu.PAGE_RANKPANEL, RankType.RANK_LEVEL);
        Door.To(OnlineAward.OnLineAwardButton, Const.Menu.PAGE_ONLINE_AWARD_UI, OnClickOnLineAward);

        void Lead(TopButton place, string page, string teller, string told) => Door.To(this[place], page, () =>
        {
            if (!Guiding.TakesOver(teller, told))
                Open(page);
        });
    }

    /// <summary>
    /// Registers buttons of this menu with the tutorial, so that its lessons can point at them. Each button is registered for the page that the
    /// lessons name when they look for the button. For some buttons, the lessons name the main page, although the menu belongs to the page of the
    /// mini map.
    /// </summary>
    internal void RegisterWithTutorial()
    {
        Register(Const.Menu.PAGE_MINI_MAP, Const.TutorialGuide.DATA_MINI_MAP_ASSISTANT_BUTTON, TopButton.BUTTON_ASSISTANT);
        Register(Const.Menu.PAGE_MINI_MAP, Const.TutorialGuide.DATA_MINI_MAP_WORLD_EVENT_BUTTON, TopButton.BUTTON_WORLD_EVENTS);
        Register(Const.Menu.PAGE_MAIN, Const.TutorialGuide.DATA_MINI_MAP_FEAST_BTN, TopButton.BUTTON_FEAST);
        Register(Const.Menu.PAGE_MAIN, Const.TutorialGuide.DATA_MINI_MAP_BANQUET_BTN, TopButton.BUTTON_BANQUET);
        Register(Const.Menu.PAGE_MAIN, Const.TutorialChapter.CHAPTER_FEAST_GRID, TopButton.BUTTON_FEAST);
        Register(Const.Menu.PAGE_MAIN, Const.TutorialChapter.CHAPTER_BANQUET_GRID, TopButton.BUTTON_BANQUET);

        foreach (var name in unfolded)
            Guiding.Show(Const.Menu.PAGE_MAIN, name, MenuButton);

        void Register(string page, string name, TopButton place) => Guiding.Show(page, name, this[place]);
    }

    /// <summary>Subscribes to events that must be handled even while the map is hidden.</summary>
    internal void FollowAlways(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_MAIN_SHOW_MENU_BUTTONS, args =>
        {
            if (MenuHelper.IsMeant(MenuHelper.UpperMenu, args))
                ShowMenuButtons(immediately: true);
        });
        on.Hear(Const.UIEvents.EVENT_MAIN_HIDE_MENU_BUTTONS, args =>
        {
            if (!IsMenuShowed || !MenuHelper.IsMeant(MenuHelper.UpperMenu, args))
                return;
            room.Lend();
            HideMenuButtons(immediately: false);
        });
        on.Hear<MenuHelper.FuncOpenWrapper>(Const.UIEvents.EVENT_FUNC_UNLOCK_POS_REQ, OnFuncUnlockPosReq);
        on.Hear<MenuHelper.FuncOpenWrapper>(Const.UIEvents.EVENT_UNLOCK_FUNC, OnUnlockFunc);
        on.Hear(Const.UIEvents.ON_CLICK_SHOP_RECHARGE_MSXT_BTN, static () =>
        {
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_SHOP_PANEL_CLOSE);
            MenuManager.Instance.showPage(Const.Menu.PAGE_WORLD_UI_ACTIVITY, ActivityId.FirstRecharge);
        });
    }

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.TIPS_MINIUI_EVENT, () => arePointsStale = true);
        on.Hear(Const.UIEvents.ON_UPDATE_MAINUI_TIPS, () => arePointsStale = true);
        on.Hear(Player.OnCampStateChanged, Activities.GetCampBuildingAward);
        on.Hear(WorldData.Instance.OnBarbariansMonsterChange, OnInvadersChanged);
        on.Every(1, KeepUp);
        if (!Draws.IsKnown)
            Draws.ShowRedPoint(() => arePointsStale = true, isQuiet: true);
    }

    protected override void Refresh()
    {
        RefreshButtonFuncState();
        arePointsStale = true;
    }

    /// <summary>Updates the red dots at most once a frame, however many values have changed.</summary>
    protected override void OnUpdate()
    {
        if (room.ComesBack())
            ShowMenuButtons(immediately: false);
        if (!arePointsStale || !IsMenuShowed)
            return;
        arePointsStale = false;
        var tips = UIUpdateTips.Instance;
        this[TopButton.BUTTON_FULI].HasNews = tips.uiTipsFuLi.GetFuLiMiniTips();
        this[TopButton.BUTTON_ACTIVITY].HasNews = Activities.IsAnyActivityTips;
        this[TopButton.BUTTON_ACTIVITY].IsQuiet = Activities.AreAllTipsOffers;
        this[TopButton.BUTTON_HUOYUE].HasNews = tips.uiTipsHuoYue.GetHuoYueMiniTips();
        this[TopButton.BUTTON_FEAST].HasNews = Draws.GetFeastRedpoint();
        tips.uiTipsBanquet.UpdateBanquetTips();
        this[TopButton.BUTTON_BANQUET].HasNews = tips.uiTipsBanquet.GetBanquetTips();
        this[TopButton.BUTTON_WORLD_EVENTS].HasNews =
            GetObjExplainState(USER_ATTR.SVR_FOREVER_SCRIPT_TWO_SOURCE_KEY) || GetObjExplainState(USER_ATTR.SVR_FOREVER_SCRIPT_THR_SOURCE_KEY);
    }

    private static void Open(string page) => MenuManager.Instance.showPage(page);

    private static void TellTutorialOfMenu()
    {
        Guiding.Tell(Const.Menu.PAGE_MINI_MAP, Const.TutorialGuide.EVENT_MINIMAP_UI_TOP_BUTTONS_SHOW_END);
        foreach (var moment in unfolded)
            Guiding.Tell(Const.Menu.PAGE_MAIN, moment);
    }

    /// <summary>Returns whether the player can claim an award for having collected enough of a resource.</summary>
    /// <param name="key">Key of the player attribute that stores the collected amount.</param>
    private static bool GetObjExplainState(uint key)
    {
        var attributes = Player.PlayerAttributeData;
        return PlayChangePermissionAwardTable.Instance.some(row => row.ResourceAttrKey == key
            && attributes.GetUserAttrValue(key) >= row.ConditionOne && Player.PlayerLevel >= row.ConditionTwo && Player.RankId >= row.ConditionThree
            && attributes.GetUserAttrValue(row.AlreadyGetKey) == 0);
    }

    private void OnRefreshMiniUITips()
    {
        arePointsStale = true;
        OnlineAward.UpdateTip();
        if (Player.TalenkSeekStartTime != 0)
            return;
        NetHelper.send(NetRpc.Create(MessageId.CSGetTalentSeekStartTime, null, (NetMessage reply) =>
        {
            if (reply.Error == ErrorCode.NoError)
            {
                Player.TalenkSeekStartTime = (int)(reply.GetData<SCGetTalentSeekStartTime>()?.Timestamp ?? 0);
                arePointsStale = true;
            }
        }));
    }

    private void OnClickMenuButton()
    {
        if (move is { IsDone: false })
            return;
        if (IsMenuShowed)
            HideMenuButtons(immediately: false);
        else
            ShowMenuButtons(immediately: false);
    }

    private void OnInvadersChanged()
    {
        Activities.GetBarbariansTip();
        arePointsStale = true;
    }

    private void KeepUp()
    {
        if (IsMenuShowed)
            Activities.KeepUp();
    }

    private void OnClickFuli()
    {
        if (!TryEnter(FunctionType.WELFARE))
            return;
        this.Ask(MessageId.CSGetTalentSeekStartTime, null, static (SCGetTalentSeekStartTime start) =>
        {
            Player.TalenkSeekStartTime = (int)start.Timestamp;
            Open(Const.Menu.PAGE_FU_LI);
        });
    }

    private void OnClickBanquet()
    {
        if (!TryEnter(FunctionType.BANQUET))
            return;
        Guiding.Tell(Const.Menu.PAGE_MAIN, Const.TutorialGuide.EVENT_MINIMAP_UI_CLICK_BANQUET_BTN);
        Open(Const.Menu.PAGE_BANQUET_LIST);
    }

    private void OnClickOnLineAward()
    {
        if (TryEnter(FunctionType.ONLINEREWARD))
            MenuManager.Instance.showPage(Const.Menu.PAGE_ONLINE_AWARD_UI, OnlineAward.OnlineTimeData);
    }

    /// <summary>Folds or unfolds the menu. If an earlier animation of the menu is still running, stops that animation first.</summary>
    /// <param name="immediately">True to skip the animation. The animation is also skipped while the small map is hidden.</param>
    private void Move(bool open, bool immediately)
    {
        move?.Stop();
        IsMenuShowed = open;
        var steps = MoveButtons(open, immediately || !IsRunning ? 0 : FadeSeconds);
        if (IsRunning)
            move = StartTask(steps);
        else
            steps.MoveNext();
    }

    /// <summary>Shows or hides the menu's buttons. Hidden buttons are deactivated so that they can't be tapped.</summary>
    private IEnumerator<Wait> MoveButtons(bool open, float seconds)
    {
        Entries.Active = true;
        RefreshButtonFuncState();
        Tween.StopAll(MenuArrow);
        Tween.Rotate(MenuArrow, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, open ? 0 : MathF.PI), seconds, local: true).InRealTime();
        var from = open ? 0 : 1;
        var to = open ? 1 : 0;
        foreach (var button in SecondButtons)
            MenuHelper.AddTweenAlpha(button.Node, seconds, from, to);
        foreach (var button in open ? TopButtons : TopButtons.Reverse())
        {
            MenuHelper.AddTweenAlpha(button.Node, seconds, from, to);
            if (seconds > 0)
                yield return Wait.Frame;
        }

        if (seconds > 0)
            yield return Wait.Seconds(seconds);
        Entries.Active = open;
        if (open)
            TellTutorialOfMenu();
    }
}
