using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Main;

/// <summary>
/// The buttons at the bottom of the main screen. Some belong to features that open later in the game: until then they are hidden or locked.
/// </summary>
public sealed class FeatureBar : PagePart
{
    private const int None = -1;
    private const float FadeSeconds = 0.8f;

    /// <summary>Buttons of the arena, stories, gauntlet, weapons, guild, troops and heroes, in this order.</summary>
    public MainButton[] BottomButtons;

    private static readonly (FunctionType Function, int Place)[] features =
    [
        (FunctionType.ARENARANK, 0),
        (FunctionType.GUILD, 4),
        (FunctionType.BIOGRAPHY, 1),
        (FunctionType.WEAPON, 3),
    ];

    /// <summary>Removes the "new" mark of a feature that the player has entered.</summary>
    public void MarkAsSeen(FunctionType function)
    {
        UIUpdateTips.Instance.UITipsFunction.Remove(function);
        if (PlaceOf(function) is var place and not None)
            BottomButtons[place].EndCelebration(isStillNew: false);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.FuncOpenData.OnFuncOpened, OnFuncOpened);
        on.Hear(Const.UIEvents.EVENT_CLOSE_PVP_NEW_PALYER_GUIDE, _ => MarkAsSeen(FunctionType.ARENARANK));
        on.Hear(Const.UIEvents.EVENT_CLOSE_WEAPON_NEW_PLAYER_GUIDE, _ => MarkAsSeen(FunctionType.WEAPON));
    }

    /// <summary>
    /// Subscribes to the events that present and unlock new features. These subscriptions must stay active while the main screen is hidden, because a
    /// feature can open then too.
    /// </summary>
    internal void FollowUnlocks(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_SHOW_FUNC_OPEN, Present);
        on.Hear(Const.UIEvents.EVENT_FUNC_UNLOCK_POS_REQ, TellPlace);
        on.Hear(Const.UIEvents.EVENT_UNLOCK_FUNC, Unlock);
    }

    protected override void Refresh()
    {
        foreach (var (function, place) in features)
        {
            var button = BottomButtons[place];
            var state = Player.FuncOpenData.GetFuncState(function);
            if (button.Row.Release(button.Node) && !button.Node.Active && state != FuncOpenState.HIDE)
                MenuHelper.AddTweenAlpha(button.Node, FadeSeconds, 0, 1);
            button.State = state;
            button.FuncOpenTip.Active = state == FuncOpenState.OPENED && UIUpdateTips.Instance.UITipsFunction.Contains(function);
        }
    }

    /// <summary>
    /// Celebrates a newly opened feature, unless a page for a new level or rank is open. That page starts the celebration when it closes.
    /// </summary>
    private void OnFuncOpened(FunctionType function) => CallLater(0, () =>
    {
        if (!Player.PlayerLevelUped && !MenuManager.Instance.isPageShowed(PAGE_CITY_CITY_HALL_TITLE_RANK))
            Present();
    });

    /// <summary>Waits one frame, then shows the page that presents the next newly opened feature. Does nothing if there is none.</summary>
    private void Present()
    {
        if (Player.FuncOpenData.PeekWaitOpenFunc() is not (var function and not FunctionType.INVALID))
            return;
        var opened = new MenuHelper.FuncOpenWrapper(function);
        Timer.once(Time.RealDelta, () => MenuManager.Instance.showPage(PAGE_FUNC_OPEN, opened, result =>
        {
            if (result == ActionResultType.NOT_FOUND)
                Unlock(opened);
        }));
    }

    private static int PlaceOf(FunctionType function)
    {
        foreach (var feature in features)
        {
            if (feature.Function == function)
                return feature.Place;
        }

        return None;
    }

    private void TellPlace(EventArgs args)
    {
        if (args is not MenuHelper.FuncOpenWrapper { Type: var function } || PlaceOf(function) is not (var place and not None))
            return;
        var before = BottomButtons[..place].Count(static button => button.Node.Active);
        MenuHelper.OpenMenu(MenuHelper.LowerMenu);
        var position = BottomButtons[place].Row.Keep(BottomButtons[place].Node);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_FUNC_UNLOCK_POS_RSP, new MenuHelper.FuncOpenPosWrapper(before, yPos: -1) { Place = position });
    }

    private void Unlock(EventArgs args)
    {
        if (args is not MenuHelper.FuncOpenWrapper { Type: var function } || PlaceOf(function) is not (var place and not None))
            return;
        Player.FuncOpenData.DequeueWaitOpenList();
        Refresh();
        BottomButtons[place].Celebrate(LocalFuncOpenData.GetDefaultState(function));
        MenuHelper.OpenMenu(MenuHelper.LowerMenu);
        MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_TIPS);
        MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_GUILD_EFF);
    }
}
