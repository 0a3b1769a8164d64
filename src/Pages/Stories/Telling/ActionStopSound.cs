using Hufu.Engine;

namespace Hufu.Pages.Stories;

/// <summary>Stops all instances of a sound.</summary>
public sealed class ActionStopSound(string name) : ContinuedAction
{
    protected override void _start()
    {
        if (name.Length > 0)
            Audio.Stop(name, fadeSeconds: 0.2f);
        done();
    }
}
