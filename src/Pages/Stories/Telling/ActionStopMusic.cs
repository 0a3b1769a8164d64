/*
 * Ends right after requesting the one-second fade, so the next step overlaps it.
 */
using Hufu.Engine;

namespace Hufu.Pages.Stories;

/// <summary>Fades the music out.</summary>
public sealed class ActionStopMusic : ContinuedAction
{
    protected override void _start()
    {
        MusicPlayer.Main.Stop(fadeSeconds: 1);
        done();
    }
}
