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
    /// If <paramref name="reasonKey"/> isn't null, shows this message and returns true. Use it to stop an action that isn't possible.
    /// </summary>
    public static bool Refuses(string? reasonKey)
    {
        if (reasonKey != null)
            Say(reasonKey);
        return reasonKey != null;
    }
}
