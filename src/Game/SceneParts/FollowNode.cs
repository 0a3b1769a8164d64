using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Keeps its object where another one is, turned like it.</summary>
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
