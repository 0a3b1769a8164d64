using Hufu.Engine;
using Hufu.Game.Platform;

namespace Hufu.Game.Debugging;

/// <summary>Writes the frame rate into the corner of the screen when the remote configuration, as it is when this starts, asks for it.</summary>
public sealed class ShowFPS : Component
{
    private const float FontSize = 30;

    private static readonly Color green = Color.Parse("00FF00");

    private string text = "FPS: 0.00";
    private int frames;
    private double lastTime;

    /// <summary>Seconds over which it counts.</summary>
    public float UpdateInterval { get; set; } = 0.5f;

    protected override void OnStart()
    {
        Enabled = RemoteConfig.Instance.GetBool("ShowFPS", false);
        if (!Enabled)
            return;
        lastTime = Time.RealNow;
        Node.Add(new DebugWindow { Write = window => window.Text(text, FontSize, green) });
    }

    protected override void OnUpdate()
    {
        frames++;
        var seconds = Time.RealNow - lastTime;
        if (seconds < UpdateInterval)
            return;
        text = FormattableString.Invariant($"FPS: {frames / seconds:0.00}");
        frames = 0;
        lastTime = Time.RealNow;
    }
}
