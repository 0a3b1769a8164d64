using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <summary>A shrinking ring that draws the player's attention to a place on the screen.</summary>
public sealed class GuideCall : Component
{
    private const float Widest = 6;
    private const float Narrowest = 0.5f;
    private const float Seconds = 0.5f;

    /// <summary>Shows the ring around a place and shrinks it until it disappears.</summary>
    /// <param name="place">The place in world coordinates, like a node's position.</param>
    public void CloseIn(Vector3 place)
    {
        Tween.StopAll(Node);
        Node.Position = place;
        Node.LocalScale = new Vector3(Widest);
        Node.Active = true;
        Tween.Scale(Node, new Vector3(Narrowest), Seconds).Ease(Easing.OutQuad).InRealTime().Then(() => Node.Active = false);
    }
}
