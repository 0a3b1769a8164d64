using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Shakes the camera by moving the camera's own node. All other camera movements move the parent node, so the shaking doesn't affect them.
/// </summary>
public sealed class CameraShakeEffect : Component
{
    private float delay;
    private float life;
    private float left;
    private float ampFactor;

    public bool IsShaking => left > 0;

    /// <summary>Shakes the camera with decreasing strength. Does nothing if the camera is already shaking.</summary>
    /// <param name="share">Strength at the beginning, as a multiple of the camera's height.</param>
    /// <param name="after">Seconds until the shaking begins.</param>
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
