using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>Shows short floating messages. Their texts are given by keys of the language files.</summary>
public static class Tip
{
    public static void Say(string key) => MenuHelper.ShowChatTooFastIndicator(Util._T(key));

    public static void Say(string key, object value) => MenuHelper.ShowChatTooFastIndicator(Util.Fill(key, value));

    /// <summary>Hides the message before its time is over, because it no longer applies.</summary>
    public static void TakeBack() => MenuManager.Instance.hidePage(Const.Menu.PAGE_CHAT_INDICATOR);

    /// <summary>
    /// Shows why an action isn't possible, and returns true. If <paramref name="reasonKey"/> is null, the action is possible: shows nothing and
    /// returns false.
    /// </summary>
    public static bool Refuses(string? reasonKey)
    {
        if (reasonKey != null)
            Say(reasonKey);
        return reasonKey != null;
    }
}
