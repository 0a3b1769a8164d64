using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Keeps its node at the position of FollowObject and turned towards Target.</summary>
public sealed class CameraFollow : Component
{
    public Node? FollowObject;
    public Node? Target;
    public bool IsFollow;

    public void follow() => IsFollow = true;

    public void stop() => IsFollow = false;

    protected override void OnLateUpdate()
    {
        if (!IsFollow || FollowObject.Alive() is not { } place || Target.Alive() is not { } target)
            return;
        Node.Position = place.Position;
        Node.Rotation = Turns.Towards(target.Position - place.Position);
    }
}
