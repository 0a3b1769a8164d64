using Hufu.Engine;

namespace Hufu.Pages.Teams;

/// <summary>What the pages of teams do with their buttons.</summary>
internal static class Widgets
{
    /// <summary>A button that looks grey still takes taps, so that it can say what is missing.</summary>
    public static void LookReady(this Button button, bool isReady, string look = "ButtonPrimary")
    {
        button.Frame!.SpriteName = isReady ? look : look + "Disabled";
        button.Label!.Alpha = isReady ? 1 : 0.6f;
    }
}
