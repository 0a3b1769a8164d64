using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Turns its object about the vertical towards the player: flat trees, signs and marks.</summary>
public sealed class LookAtCamera : Component
{
    /// <summary>Looks at a point this far in front of the camera, so that a wood doesn't turn when the camera passes through it.</summary>
    public float Ahead;

    protected override void OnUpdate()
    {
        if (Camera.Main is not { } camera)
            return;
        var place = camera.Node.Position + camera.Forward * Ahead;
        Node.Rotation = Turns.Towards((place - Node.Position) with { Y = 0 });
    }
}
