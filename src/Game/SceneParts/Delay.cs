using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Lets its object appear some seconds after its scene.</summary>
public sealed class Delay : Component
{
    public float delayTime = 1;

    protected override void OnStart()
    {
        Node.Active = false;
        CallLater(delayTime, () => Node.Active = true);
    }
}
