using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>The bar at the top of a page that fills the screen. Short messages can appear in its middle.</summary>
public sealed class TitleBar : Component
{
    private static int shown;

    public static bool IsShown => shown > 0;

    protected override void OnEnable() => shown++;

    protected override void OnDisable() => shown--;
}
