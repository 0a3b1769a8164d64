using Hufu.Engine;

namespace Hufu.Pages.Heroes;

/// <summary>Makes a main button look disabled while its action isn't possible. The player can still click the button to see the reason.</summary>
internal static class DullButtons
{
    public static void SetDull(this Button button, bool isDull) => button.Frame!.SpriteName = isDull ? "ButtonPrimaryDisabled" : "ButtonPrimary";
}
