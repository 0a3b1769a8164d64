using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Plays one clip of an object at a time, and reports when the clip has ended or another one has replaced it.</summary>
public sealed class UIAnimationController : Component
{
    private ClipPlayer player = null!;
    private Action? ended;

    public static UIAnimationController Get(Node node) => node.GetOrAdd<UIAnimationController>();

    /// <summary>Plays a clip. If the object has no such clip, returns false, and <paramref name="whenEnded"/> is not called.</summary>
    public bool play(string clip, Action? whenEnded, float speed = 1, bool isReverse = false)
    {
        stop();
        Prepare();
        if (!player.Play(clip, isReverse ? -speed : speed))
            return false;
        ended = whenEnded;
        return true;
    }

    /// <summary>Stops the clip at its current position and calls the callback that was passed when it was started.</summary>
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
