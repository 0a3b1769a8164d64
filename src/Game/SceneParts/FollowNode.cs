using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Copies the position and rotation of another node.</summary>
public sealed class FollowNode : Component
{
    public Node? Target;

    protected override void OnUpdate()
    {
        if (Target.Alive() is not { } target)
            return;
        Node.Position = target.Position;
        Node.Rotation = target.Rotation;
    }
}
