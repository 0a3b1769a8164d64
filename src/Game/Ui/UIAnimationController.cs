using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Plays one clip of an object at a time and says when it has ended, by itself or because another one began.</summary>
public sealed class UIAnimationController : Component
{
    private ClipPlayer player = null!;
    private Action? ended;

    public static UIAnimationController Get(Node node) => node.GetOrAdd<UIAnimationController>();

    /// <summary>False, and nothing else happens, when the object has no such clip.</summary>
    public bool play(string clip, Action? whenEnded, float speed = 1, bool isReverse = false)
    {
        stop();
        Prepare();
        if (!player.Play(clip, isReverse ? -speed : speed))
            return false;
        ended = whenEnded;
        return true;
    }

    /// <summary>Ends the clip where it stands and tells who started it.</summary>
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
