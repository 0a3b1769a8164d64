using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Teams;

/// <summary>Places the card of a resource point beside the point, so that the card doesn't cover the point on the screen.</summary>
internal static class PointCard
{
    private const float Gap = 110;
    private const float Margin = 60;

    /// <summary>Returns the screen position of a place in the world, or the center of the screen if the place is unknown.</summary>
    public static Vector3 OnScreen(float[]? place) =>
        place is [var x, var y, var z] && Camera.Main?.ToInterface(new Vector3(x, y, z)) is { Z: > 0 } seen ? seen with { Z = 0 } : Vector3.Zero;

    /// <summary>Places the card to the right of the point, or to the left if there isn't enough space.</summary>
    public static void PlaceBeside(this Widget card, Vector3 point)
    {
        var room = (new Vector2(Screen.Width, Screen.Height) - card.Size) / 2 - new Vector2(Margin);
        var distance = card.Width / 2 + Gap;
        var middle = new Vector2(point.X + (point.X + distance > room.X ? -distance : distance), point.Y);
        card.Node.LocalPosition = new Vector3(Vector2.Clamp(middle, -room, room), 0);
    }
}
