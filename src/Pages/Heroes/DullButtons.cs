using Hufu.Engine;

namespace Hufu.Pages.Heroes;

/// <summary>A main button whose act is not possible now looks disabled, but still takes the tap, to say why.</summary>
internal static class DullButtons
{
    public static void SetDull(this Button button, bool isDull) => button.Frame!.SpriteName = isDull ? "ButtonPrimaryDisabled" : "ButtonPrimary";
}
