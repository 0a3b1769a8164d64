/*
 * Plays the clips of AnimSequence in order: play starts the first, and the player's Finished event
 * starts each following one.
 */
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Plays a sequence of animation clips on its node.</summary>
public sealed class CameraAnimationController : Component
{
    public List<string> AnimSequence = [];

    private int next;

    public ClipPlayer? Anim => Node.Get<ClipPlayer>();

    public void play()
    {
        next = 0;
        PlayNext();
    }

    protected override void OnStart()
    {
        if (Anim == null)
            Log.Warning("Camera animation don't attach animation component.");
        Anim?.Finished.Add((string _) => PlayNext());
    }

    private void PlayNext()
    {
        // The index advances when a clip starts, so Finished finds the following one, or nothing
        // after the last.
        if (next < AnimSequence.Count)
            Anim?.Play(AnimSequence[next++]);
    }
}
