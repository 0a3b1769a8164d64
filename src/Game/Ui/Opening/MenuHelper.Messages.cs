using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Ui;

/// <content>Notices, questions, hints and the waiting sign.</content>
public static partial class MenuHelper
{
    private const double HintRetrySeconds = 0.1;

    /// <summary>While another notice is being read, one for which somebody waits comes after it; any other is not worth a second box.</summary>
    public static void ShowMessageBoxPage(string message, Action? callback = null, string title = "")
    {
        const string page = PAGE_MESSAGEBOX;
        var isBeingRead = Pages.IsTaken(page) && Pages.getPageState(page) != MenuPanel.Status.HIDING;
        if (callback != null || !isBeingRead)
            ShowMessageBoxInTurn(message, callback, title: title);
    }

    /// <summary>A notice that nobody may miss.</summary>
    /// <param name="owner">When it is destroyed, a notice that still waits is dropped.</param>
    public static void ShowMessageBoxInTurn(string message, Action? callback = null, Component? owner = null, string title = "") =>
        Pages.showPageInTurn(PAGE_MESSAGEBOX, new MessageBoxDataWrapper { Message = message, Callback = callback, Title = title }, owner: owner ?? Pages);

    /// <summary>Celebrates a new level as soon as no notice or talk is being read, so that neither hides the other.</summary>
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

    /// <summary>Asks first, and does it only on yes.</summary>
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

    /// <summary>Tells that a currency is short; for gold it offers the way to buy some.</summary>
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
    /// What the back key does where nothing lies behind: does the player want to leave the game? Nobody is asked while something that he has asked
    /// for is on its way.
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

    /// <summary>The game's own question, for platforms that have none.</summary>
    public static void AskToQuit(Action<bool> answer) => Pages.showPage(PAGE_QUIT, answer);

    /// <summary>A short floating notice; a newer one takes the place of the old one.</summary>
    public static void ShowChatTooFastIndicator(string msg)
    {
        if (Pages.isPageShowed(PAGE_CHAT_INDICATOR))
            Pages.hidePage(PAGE_CHAT_INDICATOR);
        Pages.showPage(PAGE_CHAT_INDICATOR, msg);
    }

    /// <summary>Adds to the news on the screen. While their page is on its way in or out, the news wait for it.</summary>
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

    /// <summary>A question that comes while another one is up, or follows from its answer, waits until that has vanished.</summary>
    private static void Ask(string page, object question) => Pages.showPageInTurn(page, question, owner: Pages);
}
