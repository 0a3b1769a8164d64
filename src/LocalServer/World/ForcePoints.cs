/*
 * Begin fills the list from the tables, with one point for each place whose type has a matching
 * kind, and takes its force from the city that NearestCity finds.
 */
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>The resource points that belong to whoever holds the city beside them.</summary>
internal sealed class ForcePoints : RealmPart
{
    /// <summary>
    /// The place id sits above these bits and a realm id below, so Uid &gt;&gt; 32 gives the place
    /// while realm ids stay under 2^32.
    /// </summary>
    private const int PlaceBits = 32;

    public List<ForceResourceInfo> All { get; } = [];

    public override void Begin()
    {
        var kinds = Realm.Tables.Get<ResourceForceTable>();
        foreach (var place in Realm.Tables.Get<ResourceWorldPositionTable>())
        {
            var fitting = kinds.filter(kind => kind.Type == place.Type);
            if (fitting.Count == 0)
                continue;
            // The id makes the choice repeatable: with three fitting kinds, place 7 gets index 1.
            var kind = fitting[place.ID % fitting.Count];
            All.Add(new ForceResourceInfo
            {
                Uid = (ulong)place.ID << PlaceBits | Realm.NextId(),
                Id = (uint)kind.ID,
                Type = (Shareproto.ResourceType)kind.Type,
                LeftResourceNum = (uint)kind.Amount,
                Force = NearestCity(place)?.Force ?? 0,
            });
        }
    }

    /// <summary>
    /// Null if the road is unknown or has no city at either end; the point then gets force 0.
    /// </summary>
    private CityInfoAck? NearestCity(ResourceWorldPositionData place)
    {
        var land = Realm.Land;
        if (land.Road((uint)place.Path) is not { } road)
            return null;
        // At 0.3 the start is tried first, at exactly 0.5 the end.
        var (near, far) = place.Percent < 0.5f ? (road.StartPoint, road.EndPoint) : (road.EndPoint, road.StartPoint);
        return At(near) ?? At(far);

        CityInfoAck? At(int point) => land.Cities.FirstOrDefault(city => land.WayPoint(city.CityId) == point);
    }
}
