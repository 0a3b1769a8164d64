using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Ui;

/// <content>Shows notices, questions, hints and the waiting page.</content>
public static partial class MenuHelper
{
    private const double HintRetrySeconds = 0.1;

    /// <summary>
    /// Shows a notice. If another one is open, a notice with a callback is shown afterwards, and one without a callback is dropped.
    /// </summary>
    public static void ShowMessageBoxPage(string message, Action? callback = null, string title = "")
    {
        const string page = PAGE_MESSAGEBOX;
        var isBeingRead = Pages.IsTaken(page) && Pages.getPageState(page) != MenuPanel.Status.HIDING;
        if (callback != null || !isBeingRead)
            ShowMessageBoxInTurn(message, callback, title: title);
    }

    /// <summary>Shows a notice that must not be lost. If another one is open, it is shown afterwards.</summary>
    /// <param name="owner">If this is destroyed, a notice that is still waiting is dropped.</param>
    public static void ShowMessageBoxInTurn(string message, Action? callback = null, Component? owner = null, string title = "") =>
        Pages.showPageInTurn(PAGE_MESSAGEBOX, new MessageBoxDataWrapper { Message = message, Callback = callback, Title = title }, owner: owner ?? Pages);

    /// <summary>Shows the page for a new level as soon as no notice or dialog is open, so that neither covers the other.</summary>
    public static void ShowLevelUp()
    {
        if (IsReading())
            Pages.StartTask(ShowOnceRead());
        else
            Pages.showPage(PAGE_LEVEL_UP);

        static IEnumerator<Wait> ShowOnceRead()
        {
            yield return Wait.Until(static () => !IsReading());
            if (Player.PlayerLevelUped)
                Pages.showPage(PAGE_LEVEL_UP);
        }

        static bool IsReading() => Pages.IsTaken(PAGE_MESSAGEBOX) || Pages.IsTaken(PAGE_DIALOG);
    }

    public static void ShowMessageBoxConfirmPage(string message, Action<bool>? callback, string? okStr = null, bool canCancel = true) =>
        Ask(PAGE_MESSAGEBOX_CONFIRM, new MessageBoxConfirmDataWrapper
        {
            Message = message,
            Callback = callback,
            OkBtnLabel = okStr,
            CanCancel = canCancel,
        });

    /// <summary>Asks a question, and runs the action only if the player answers yes.</summary>
    public static void Confirm(string question, Action act, string? okStr = null, bool canCancel = true) =>
        ShowMessageBoxConfirmPage(
            question,
            isYes =>
            {
                if (isYes)
                    act();
            },
            okStr,
            canCancel);

    public static void ShowMessageBoxToggleConfirmPage(
        string message, Action<bool>? callback, string? okStr = null, string? pageName = null, bool canCancel = true) =>
        Ask(PAGE_MESSAGEBOX_TOGGLE_CONFIRM, new MessageBoxToggleConfirmDataWrapper
        {
            Message = message,
            Callback = callback,
            OkBtnLabel = okStr,
            PageName = pageName,
            CanCancel = canCancel,
        });

    public static void ShowMessageBoxSkillPage(IEnumerable<Util.CommonAwardItem> items, int costNum, Action? callback, string title = "") =>
        Ask(PAGE_MESSAGEBOX_SKILL_BOOK_UI, new MessageBoxDataSkill
        {
            items = [.. items],
            costNumber = costNum,
            Callback = callback,
            title = title,
        });

    /// <summary>Tells the player that they don't have enough of a currency. For gold, it offers to buy some.</summary>
    public static void ShowMessageBoxConfirmByCurrencyType(CurrencyType varType)
    {
        if (varType != CurrencyType.GOLD)
        {
            ShowMessageBoxPage(Util.GetErrCodeByCurrencyType(varType));
            return;
        }

        Confirm(Util._T("LOC_UI_POINT_GOAL_NOENCOUGH"), static () => ShowShopRechargePanel(ShopShowUIType.recharge));
    }

    /// <summary>
    /// Handles the back key on screens where there is nothing to go back to: asks whether the player wants to quit the game. It doesn't ask while a
    /// request of the player is pending.
    /// </summary>
    public static void OfferToQuit()
    {
        if (!Pages.isPageShowed(PAGE_WAITING))
            PlatformSDK.Instance.Quit(Leave);

        static void Leave(bool isSure)
        {
            if (!isSure)
                return;
            PlatformSDK.Instance.OnEvent("exitServer");
            GameWindow.Close();
        }
    }

    /// <summary>Asks on a page of the game whether to quit, for platforms that have no dialog of their own.</summary>
    public static void AskToQuit(Action<bool> answer) => Pages.showPage(PAGE_QUIT, answer);

    /// <summary>Shows a short floating message. It replaces the previous one.</summary>
    public static void ShowChatTooFastIndicator(string msg)
    {
        if (Pages.isPageShowed(PAGE_CHAT_INDICATOR))
            Pages.hidePage(PAGE_CHAT_INDICATOR);
        Pages.showPage(PAGE_CHAT_INDICATOR, msg);
    }

    /// <summary>Adds a message to the news on the screen. If their page is just opening or closing, it tries again a little later.</summary>
    public static void ShowHintPage(HintType type, string hint)
    {
        var info = new HintDataWrapper { ShowHintType = type, HintContent = hint };
        if (Pages.isPageShowed(PAGE_HINT))
        {
            Pages.sendEvent(Const.UIEvents.EVENT_HINT_UI_SHOW_HINT, new Const.ShowHintData(info));
        }
        else
        {
            Pages.showPage(PAGE_HINT, info, shown =>
            {
                if (shown == ActionResultType.FAIL && Pages.IsOnItsWay(PAGE_HINT))
                    Timer.once(HintRetrySeconds, () => ShowHintPage(type, hint));
            });
        }
    }

    public static void ShowWaiting(bool autoClose = true) =>
        Pages.showPage(PAGE_WAITING, new WaitingUIDataWrapper { isAutoClose = autoClose });

    public static void HideWaiting() => Pages.hidePage(PAGE_WAITING);

    /// <summary>Shows a question. If another question is open or just closing, it waits until that has disappeared.</summary>
    private static void Ask(string page, object question) => Pages.showPageInTurn(page, question, owner: Pages);
}
