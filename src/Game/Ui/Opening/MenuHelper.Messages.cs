using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Ui;

/// <content>Shows notices, questions, short messages and the waiting page.</content>
public static partial class MenuHelper
{
    private const double HintRetrySeconds = 0.1;

    /// <summary>
    /// Shows a notice. If another notice is still open, a new notice with a callback waits until the open notice is closed. A new notice without a
    /// callback is dropped.
    /// </summary>
    /// <param name="callback">Called when the player closes the notice.</param>
    public static void ShowMessageBoxPage(string message, Action? callback = null, string title = "")
    {
        const string page = PAGE_MESSAGEBOX;
        var isBeingRead = Pages.IsTaken(page) && Pages.getPageState(page) != MenuPanel.Status.HIDING;
        if (callback != null || !isBeingRead)
            ShowMessageBoxInTurn(message, callback, title: title);
    }

    /// <summary>Shows a notice. If another notice is open, waits until it is closed.</summary>
    /// <param name="owner">If this component is destroyed before the notice appears, the notice is dropped.</param>
    public static void ShowMessageBoxInTurn(string message, Action? callback = null, Component? owner = null, string title = "") =>
        Pages.showPageInTurn(PAGE_MESSAGEBOX, new MessageBoxDataWrapper { Message = message, Callback = callback, Title = title }, owner: owner ?? Pages);

    /// <summary>Shows the page that celebrates the player's new level. If a notice or a dialog is open, waits until it has closed.</summary>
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

    /// <summary>Asks the player a question, and calls <paramref name="act"/> only if the answer is yes.</summary>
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

    /// <summary>Tells the player that they don't have enough of a currency. If the currency is gold, asks whether they want to buy some.</summary>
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
    /// Asks whether the player wants to quit the game. Call this for the back key on screens that can't be left. Does nothing while the player is
    /// waiting for a reply.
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

    /// <summary>Opens the game's own page that asks whether to quit. It is used on platforms that have no dialog for this.</summary>
    public static void AskToQuit(Action<bool> answer) => Pages.showPage(PAGE_QUIT, answer);

    /// <summary>Shows a short floating message. If another one is visible, the new message replaces it.</summary>
    public static void ShowChatTooFastIndicator(string msg)
    {
        if (Pages.isPageShowed(PAGE_CHAT_INDICATOR))
            Pages.hidePage(PAGE_CHAT_INDICATOR);
        Pages.showPage(PAGE_CHAT_INDICATOR, msg);
    }

    /// <summary>
    /// Adds a short message to the list of news on the screen. If the page with the list is just opening or closing, tries again a little later.
    /// </summary>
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

    /// <summary>Shows a page with a question. If this page is already open with another question, waits until it has closed.</summary>
    private static void Ask(string page, object question) => Pages.showPageInTurn(page, question, owner: Pages);
}
