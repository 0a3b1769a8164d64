/*
 * Shows one message at a time: Show restarts the wait and the full opacity, then OnUpdate counts
 * down, fades the background and deactivates the node.
 */
using Hufu.Engine;

namespace Hufu.Game.Startup.Accounts;

/// <summary>A short message that fades by itself.</summary>
public sealed class ErrorMessagePage : Component
{
    private const float DEFAULT_ALPHA = 0.75f;
    private const float WAIT_TIME = 1;
    private const float FADE_TIME = 1;

    public Sprite Background;
    public Label Message;

    private float timer;

    public void Show(string message)
    {
        Message.Text = message;
        timer = WAIT_TIME;
        Background.Alpha = DEFAULT_ALPHA;
        Node.Active = true;
    }

    protected override void OnUpdate()
    {
        if (timer > 0)
        {
            timer -= Time.RealDelta;
            return;
        }

        // The alpha drops by 0.75 per second, so the fade lasts about one second. Clamping at 0
        // makes the equality test below succeed.
        Background.Alpha = Math.Max(0, Background.Alpha - DEFAULT_ALPHA / FADE_TIME * Time.RealDelta);
        if (Background.Alpha == 0)
            Node.Active = false;
    }
}
