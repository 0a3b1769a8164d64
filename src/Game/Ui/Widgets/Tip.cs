using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>Shows a short floating message, given by the key of its text.</summary>
public static class Tip
{
    public static void Say(string key) => MenuHelper.ShowChatTooFastIndicator(Util._T(key));

    public static void Say(string key, object value) => MenuHelper.ShowChatTooFastIndicator(Util.Fill(key, value));

    /// <summary>Hides the message, because the player has followed it or is doing something else.</summary>
    public static void TakeBack() => MenuManager.Instance.hidePage(Const.Menu.PAGE_CHAT_INDICATOR);

    /// <summary>Shows why something can't be done. Returns false if there is no reason.</summary>
    public static bool Refuses(string? reasonKey)
    {
        if (reasonKey != null)
            Say(reasonKey);
        return reasonKey != null;
    }
}
