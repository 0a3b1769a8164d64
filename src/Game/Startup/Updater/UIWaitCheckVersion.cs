using Hufu.Engine;

namespace Hufu.Game.Startup;

/// <summary>Shows what the player is waiting for, with moving dots as a sign of activity.</summary>
public sealed class UIWaitCheckVersion : Component
{
    private const int MostDots = 6;

    public Label TextLabel;
    public Label? Dot;

    private float passed;
    private int dots = 1;

    public float DotUpdateTime { get; set; } = 0.2f;

    protected override void OnUpdate()
    {
        passed += Time.RealDelta;
        if (Dot == null || passed <= DotUpdateTime)
            return;
        passed -= DotUpdateTime;
        dots = dots % MostDots + 1;
        Dot.Text = new string('.', dots);
    }
}
