using System.Numerics;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.World;

/// <summary>A resource point in a list: one of the player's own, or one that countries fight for.</summary>
/// <param name="Distance">Distance from the camp by road.</param>
internal sealed record ListedResource(ulong Uid, bool IsOwn, int Kind, int Star, long Amount, int Owner, int Distance)
{
    /// <summary>Returns all resource points of a type: the player's own ones first, and each group sorted by distance.</summary>
    public static List<ListedResource> All(ResourceType kind) =>
    [
        .. Player.Resources.Select(static point => Own(point.Key, point.Value))
            .Concat(WorldData.Instance.Resources.Select(static point => Shared(point.Key, point.Value)))
            .Where(point => kind == ResourceType.RESOURCE_ALL || point.Kind == (int)kind)
            .OrderBy(static point => (!point.IsOwn, point.Distance)),
    ];

    /// <summary>Moves the camera to this resource point and opens the page with its details.</summary>
    public void Visit() => WorldResource.AskForDetails(IsOwn, Uid, () =>
    {
        if (Place() is [var x, var y, var z])
            Util.MoveToTargetPosition(new Vector3(x, y, z), () => WorldResource.ShowPage(IsOwn, Uid, isFromList: true));
    });

    private static ListedResource Own(ulong uid, LocalPlayerResourceData point) => new(
        uid, IsOwn: true, (int)point.Info.Type, (int)point.Info.Star, (long)(point.DetailInfo?.ResourceNum ?? point.Info.ResourceNum), Player.ForceId,
        point.Place is { } place ? Util.GetCityPathDistance(place.Path, place.Percent) : 0);

    private static ListedResource Shared(ulong uid, LocalForceResourceData point) => new(
        uid, IsOwn: false, (int)point.Info.Type, point.TemplateData?.Star ?? 0, (long?)point.DetailInfo?.ResourceNum ?? point.TemplateData?.Amount ?? 0, (int)point.Info.Force,
        point.Place is { } place ? Util.GetCityPathDistance(place.Path, place.Percent) : 0);

    private float[]? Place() => IsOwn
        ? Player.Resources.GetValueOrDefault(Uid)?.Place?.Position
        : WorldData.Instance.Resources.GetValueOrDefault(Uid)?.Place?.Position;
}
