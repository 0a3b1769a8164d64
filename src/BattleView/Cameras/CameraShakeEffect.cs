using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>Shakes the camera on its node, which hangs under the one that is flown and steered. However it ends, the picture is back in its place.</summary>
public sealed class CameraShakeEffect : Component
{
    private float delay;
    private float life;
    private float left;
    private float ampFactor;

    public bool IsShaking => left > 0;

    /// <summary>Shakes by a share of the picture, less and less. While it shakes already, nothing is added.</summary>
    public void Shake(float share, float seconds, float after = 0)
    {
        if (!IsShaking && IsRunning)
        {
            ampFactor = share;
            life = seconds;
            left = seconds;
            delay = after;
        }
    }

    protected override void OnUpdate()
    {
        if (!IsShaking || (delay -= Time.RealDelta) > 0)
            return;
        left = MathF.Max(0, left - Time.RealDelta);
        var reach = ampFactor * Node.Parent!.Position.Y * left / life;
        Node.LocalPosition = new Vector3(Chance.Any.NextSingle() * 2 - 1, Chance.Any.NextSingle() * 2 - 1, 0) * reach;
    }

    protected override void OnDisable()
    {
        left = 0;
        Node.LocalPosition = Vector3.Zero;
    }
}
