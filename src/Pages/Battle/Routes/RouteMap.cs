using System.Numerics;
using Hufu.Battle;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>
/// Converts positions on the battlefield to positions on the small map where the player draws routes, and back. On this map, the player's side always
/// faces right.
/// </summary>
internal sealed class RouteMap(Battlefield field, BattleSceneBattleSceneData scene)
{
    private readonly Vector2 size = new(scene.RouteWidth, scene.RouteHeight);
    private readonly Vector2 offset = new(scene.RouteOffset[0], scene.RouteOffset[1]);
    private readonly bool facesRight = field.ForwardDirection == Vector3.UnitX;

    public Vector2 FromWorldToRoute(Vector3 point)
    {
        var (x, z) = (point.X / field.Size.X, point.Z / field.Size.Z);
        return (facesRight ? new Vector2(x, z) : new Vector2(-z, x)) * size + offset;
    }

    public Vector3 FromRouteToWorld(Vector2 point)
    {
        var share = (point - offset) / size;
        return (facesRight ? new Vector3(share.X, 0, share.Y) : new Vector3(share.Y, 0, -share.X)) * field.Size;
    }
}
