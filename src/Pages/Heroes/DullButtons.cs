using Hufu.Engine;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Makes a main button look disabled while its action isn't possible. The button can still be clicked, and then explains the reason.
/// </summary>
internal static class DullButtons
{
    public static void SetDull(this Button button, bool isDull) => button.Frame!.SpriteName = isDull ? "ButtonPrimaryDisabled" : "ButtonPrimary";
}
