using Hufu.Engine;

namespace Hufu.Pages.Stories;

/// <summary>Lets the music fade away.</summary>
public sealed class ActionStopMusic : ContinuedAction
{
    protected override void _start()
    {
        MusicPlayer.Main.Stop(fadeSeconds: 1);
        done();
    }
}
