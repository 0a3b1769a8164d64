using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Teams;

/// <summary>The floating notice with which the pages of teams refuse and confirm.</summary>
internal static class Tip
{
    public static void Say(string key) => MenuHelper.ShowChatTooFastIndicator(Util._T(key));

    public static void Say(string key, object value) => MenuHelper.ShowChatTooFastIndicator(Util.Fill(key, value));

    /// <summary>Says why something can't be done; false when there is no reason.</summary>
    public static bool Refuses(string? reasonKey)
    {
        if (reasonKey != null)
            Say(reasonKey);
        return reasonKey != null;
    }
}
