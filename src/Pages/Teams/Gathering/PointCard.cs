using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Teams;

/// <summary>Places the card of a resource point beside the point on the screen, so that neither hides the other.</summary>
internal static class PointCard
{
    private const float Gap = 110;
    private const float Margin = 60;

    /// <summary>Where a place of the world is seen; the middle of the screen for one that isn't known.</summary>
    public static Vector3 OnScreen(float[]? place) =>
        place is [var x, var y, var z] && Camera.Main?.ToInterface(new Vector3(x, y, z)) is { Z: > 0 } seen ? seen with { Z = 0 } : Vector3.Zero;

    /// <summary>To the right of the point, or to the left where the screen ends.</summary>
    public static void PlaceBeside(this Widget card, Vector3 point)
    {
        var room = (new Vector2(Screen.Width, Screen.Height) - card.Size) / 2 - new Vector2(Margin);
        var distance = card.Width / 2 + Gap;
        var middle = new Vector2(point.X + (point.X + distance > room.X ? -distance : distance), point.Y);
        card.Node.LocalPosition = new Vector3(Vector2.Clamp(middle, -room, room), 0);
    }
}
