/*
 * Starts a sound without waiting for its end; an empty name plays nothing.
 */
using Hufu.Engine;

namespace Hufu.Pages.Stories;

public sealed class ActionPlaySound(string name) : ContinuedAction
{
    protected override void _start()
    {
        if (name.Length > 0)
            Audio.Play(name);
        done();
    }
}
