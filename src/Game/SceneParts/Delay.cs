using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Hides its node when the scene starts, and shows it some seconds later.</summary>
public sealed class Delay : Component
{
    public float delayTime = 1;

    protected override void OnStart()
    {
        Node.Active = false;
        CallLater(delayTime, () => Node.Active = true);
    }
}
