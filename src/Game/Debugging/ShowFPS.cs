using Hufu.Engine;
using Hufu.Game.Platform;

namespace Hufu.Game.Debugging;

/// <summary>
/// Shows the frame rate in the corner of the screen if the remote configuration enables it. This setting is read once, when the game starts.
/// </summary>
public sealed class ShowFPS : Component
{
    private const float FontSize = 30;

    private static readonly Color green = Color.Parse("00FF00");

    private string text = "FPS: 0.00";
    private int frames;
    private double lastTime;

    /// <summary>Seconds between two updates of the shown value.</summary>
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
