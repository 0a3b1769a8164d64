using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>Opens the pages that many places need, with what they are opened with.</summary>
public static partial class MenuHelper
{
    /// <summary>Shows a short notice, in the place of one that is still there.</summary>
    public static void ShowChatTooFastIndicator(string text)
    {
        if (MenuManager.Instance.isPageShowed(Const.Menu.PAGE_CHAT_INDICATOR))
            MenuManager.Instance.hidePage(Const.Menu.PAGE_CHAT_INDICATOR);
        MenuManager.Instance.showPage(Const.Menu.PAGE_CHAT_INDICATOR, text);
    }

    /// <summary>Asks a question; the callback hears whether the answer was yes.</summary>
    public static void ShowMessageBoxConfirmPage(string message, Action<bool> callback, string okText = "", bool canCancel = true) =>
        MenuManager.Instance.showPage(Const.Menu.PAGE_MESSAGEBOX_CONFIRM, new MessageBoxConfirmDataWrapper
        {
            Message = message,
            OkBtnLabel = okText,
            CanCancel = canCancel,
            Callback = callback,
        });

    /// <summary>A question with its answers.</summary>
    public sealed class MessageBoxConfirmDataWrapper
    {
        public string Message { get; init; } = "";

        /// <summary>The text of the button for yes; empty for the usual one.</summary>
        public string OkBtnLabel { get; init; } = "";

        public bool CanCancel { get; init; } = true;

        public Action<bool>? Callback { get; init; }
    }
}
