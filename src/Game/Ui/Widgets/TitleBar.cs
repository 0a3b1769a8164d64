using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Marks the title bar of a page that fills the screen. While one is visible, short messages appear in it.</summary>
public sealed class TitleBar : Component
{
    private static int shown;

    public static bool IsShown => shown > 0;

    protected override void OnEnable() => shown++;

    protected override void OnDisable() => shown--;
}
