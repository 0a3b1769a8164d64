using Hufu.Engine;

namespace Hufu.Pages.Stories;

/// <summary>Ends a sound wherever it is heard.</summary>
public sealed class ActionStopSound(string name) : ContinuedAction
{
    protected override void _start()
    {
        if (name.Length > 0)
            Audio.Stop(name, fadeSeconds: 0.2f);
        done();
    }
}
