using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Main;

/// <content>The buttons of features that the player unlocks during the game. Until then, a button is hidden or shows a lock. When its feature is
/// unlocked, the button is marked as new.</content>
public sealed partial class MiniMapMenu
{
    /// <summary>Number of the row that contains the <see cref="SecondButtons"/>. This is the lower of the menu's two rows.</summary>
    private const int SecondRow = 1;
    private const int TopRow = 2;

    private static readonly FunctionType[] features = [FunctionType.BANQUET, FunctionType.WELFARE, FunctionType.ONLINEREWARD];

    private MainButton? EntryOf(FunctionType function) => function switch
    {
        FunctionType.BANQUET => this[TopButton.BUTTON_BANQUET],
        FunctionType.WELFARE => this[TopButton.BUTTON_FULI],
        FunctionType.ONLINEREWARD => OnlineAward.OnLineAwardButton,
        _ => null,
    };

    private void RefreshButtonFuncState()
    {
        foreach (var function in features)
        {
            var button = EntryOf(function)!;
            var isAbsent = !Door.Exists(button.Node.Get<Door>()!.Page)
                || (function == FunctionType.BANQUET && PlatformUtils.IsKorea())
                || (function == FunctionType.ONLINEREWARD && !UIUpdateTips.Instance.uiTipOnLineAweard.ActivityValid);
            var state = isAbsent ? FuncOpenState.HIDE : Player.FuncOpenData.GetFuncState(function);
            button.State = state;
            button.FuncOpenTip.Active = state == FuncOpenState.OPENED && UIUpdateTips.Instance.UITipsFunction.Contains(function);
        }
    }

    /// <summary>
    /// Returns whether the player can enter a feature, and removes its "new" mark. If the feature is locked, shows the condition for unlocking it.
    /// </summary>
    private bool TryEnter(FunctionType function)
    {
        if (!Util.TryEnterFunc(function))
            return false;
        UIUpdateTips.Instance.UITipsFunction.Remove(function);
        EntryOf(function)?.EndCelebration(isStillNew: false);
        return true;
    }

    private void OnFuncUnlockPosReq(MenuHelper.FuncOpenWrapper opened)
    {
        if (EntryOf(opened.Type) is not { } button)
            return;
        var (row, number) = TopButtons.Contains(button) ? (TopButtons, TopRow) : (SecondButtons, SecondRow);
        var before = row.TakeWhile(other => other != button).Count(static other => other.Node.Active);
        ShowMenuButtons(immediately: true);
        var position = button.Row.Keep(button.Node);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_FUNC_UNLOCK_POS_RSP, new MenuHelper.FuncOpenPosWrapper(before, number) { Place = position });
    }

    private void OnUnlockFunc(MenuHelper.FuncOpenWrapper opened)
    {
        if (EntryOf(opened.Type) is not { } button)
            return;
        ShowMenuButtons(immediately: true);
        Player.FuncOpenData.DequeueWaitOpenList();
        button.Row.Release(button.Node);
        Refresh();
        button.Celebrate(LocalFuncOpenData.GetDefaultState(opened.Type));
        if (opened.Type == FunctionType.ONLINEREWARD)
            OnlineAwardEntry.ReqOnlineAttr();
    }
}
