using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Looks that code gives to buttons.</summary>
public static class ButtonLooks
{
    /// <summary>A button that looks grey still takes taps, so that it can say what is missing.</summary>
    public static void LookReady(this Button button, bool isReady, string look = "ButtonPrimary")
    {
        button.Frame!.SpriteName = isReady ? look : look + "Disabled";
        button.Label!.Alpha = isReady ? 1 : 0.6f;
    }
}
