using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>
/// A label that floats over something in the world. It faces the camera and keeps its size on the screen, and it fades beside the buttons
/// of the screen.
/// </summary>
public abstract class WorldLabel : Component
{
    /// <summary>A label is still drawn when its middle lies so far outside the screen.</summary>
    private const float Outside = 220;

    private Node? owner;
    private float height;

    /// <summary>The room that it takes on the screen, around its middle.</summary>
    public Vector2 Room { get; set; }

    /// <summary>The farthest level of the camera from which it is seen.</summary>
    public int FarthestLevel { get; set; } = 1;

    /// <summary>How far it may come down over its owner, in units of the world, rather than fade under what lies at the upper edge.</summary>
    public float Sinks { get; set; }

    /// <summary>Its owner is not to be seen. It keeps its letters for when he is again.</summary>
    internal bool IsHidden { get; set; }

    /// <summary>Its owner moves, so it has to be placed in every frame.</summary>
    internal virtual bool Wanders => false;

    internal void StandOver(Node thing, float above)
    {
        owner = thing;
        height = above;
    }

    /// <param name="unit">The length in the world of a unit of the screen at a distance of 1.</param>
    internal virtual void Place(Camera camera, int level, float unit, float size)
    {
        var position = owner!.Position + new Vector3(0, height, 0);
        var place = camera.ToInterface(position);
        var isSeen = !IsHidden && level <= FarthestLevel && place.Z > 0
            && MathF.Abs(place.X) < Screen.Width / 2 + Outside && MathF.Abs(place.Y) < Screen.Height / 2 + Outside;
        var sunk = isSeen && Sinks > 0 ? NameCover.Sinking(Rect.Around(new Vector2(place.X, place.Y), Room * size), Sinks / (place.Z * unit)) : 0;
        Node.Get<Panel>()!.Alpha = isSeen ? NameCover.Visibility(Rect.Around(new Vector2(place.X, place.Y - sunk), Room * size)) : 0;
        Node.Position = position - Vector3.Transform(Vector3.UnitY, camera.Node.Rotation) * (sunk * place.Z * unit);
        if (!isSeen)
            return;
        Node.LocalRotation = camera.Node.Rotation;
        Node.LocalScale = new Vector3(place.Z * unit * size);
    }
}
