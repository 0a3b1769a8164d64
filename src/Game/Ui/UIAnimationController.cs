using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Plays one animation clip of a node at a time. Calls back when the clip has ended or was replaced by another one.</summary>
public sealed class UIAnimationController : Component
{
    private ClipPlayer player = null!;
    private Action? ended;

    public static UIAnimationController Get(Node node) => node.GetOrAdd<UIAnimationController>();

    /// <summary>Plays a clip. Returns false if the node has no such clip; <paramref name="whenEnded"/> is then never called.</summary>
    public bool play(string clip, Action? whenEnded, float speed = 1, bool isReverse = false)
    {
        stop();
        Prepare();
        if (!player.Play(clip, isReverse ? -speed : speed))
            return false;
        ended = whenEnded;
        return true;
    }

    /// <summary>Stops the current clip where it is, and calls the callback that was passed to <see cref="play"/>.</summary>
    public void stop()
    {
        player?.Stop();
        End();
    }

    private void Prepare()
    {
        if (player != null)
            return;
        player = Node.GetOrAdd<ClipPlayer>();
        player.Finished.Add(_ => End());
    }

    private void End()
    {
        var call = ended;
        ended = null;
        call?.Invoke();
    }
}
