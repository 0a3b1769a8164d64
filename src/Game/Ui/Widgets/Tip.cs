using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>The short notice that floats by, from the key of its text.</summary>
public static class Tip
{
    public static void Say(string key) => MenuHelper.ShowChatTooFastIndicator(Util._T(key));

    public static void Say(string key, object value) => MenuHelper.ShowChatTooFastIndicator(Util.Fill(key, value));

    /// <summary>The player has heeded it, or looks at something else.</summary>
    public static void TakeBack() => MenuManager.Instance.hidePage(Const.Menu.PAGE_CHAT_INDICATOR);

    /// <summary>Says why something can't be done; false when there is no reason.</summary>
    public static bool Refuses(string? reasonKey)
    {
        if (reasonKey != null)
            Say(reasonKey);
        return reasonKey != null;
    }
}
