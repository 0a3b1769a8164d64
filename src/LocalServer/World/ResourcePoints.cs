using Hufu.LocalServer.Account;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>The resource points that only one ruler sees. New ones turn up near his home as time passes, old ones run out.</summary>
internal sealed class ResourcePoints(Player player)
{
    private const int LevelsPerStar = 10;

    /// <summary>Their time is a moment here, seconds on the wire.</summary>
    private readonly List<ResourceInfo> points = [];
    private uint nextFind;

    private Realm Realm => player.Realm;

    public ResourceInfoAck Show() => new()
    {
        Info =
        {
            points.Select(point =>
            {
                var shown = point.Clone();
                shown.LeftTime = Realm.Left(point.LeftTime);
                return shown;
            }),
        },
    };

    public ResourceInfo? Find(ulong id) => points.Find(point => point.Uid == id);

    /// <summary>True when points came or went.</summary>
    public bool Advance()
    {
        var gone = points.RemoveAll(point => Realm.Left(point.LeftTime) == 0);
        if (player.Record.CampCityId == 0 || Realm.Left(nextFind) > 0)
            return gone > 0;
        var rules = Realm.Tables.Get<ResourcePlayerGenerateTable>();
        if (rules.NumRows == 0)
            return gone > 0;
        nextFind = Realm.Now + (uint)rules.row(0).Interval;
        return Discover((int)rules.row(0).Product(Facts())) > 0 || gone > 0;
    }

    private ResourceNumberExpressionData Facts() => new() { Level = (int)player.Record.Level };

    /// <summary>Finds points on the free places that are nearest to the ruler's home.</summary>
    private int Discover(int number)
    {
        var home = (int)player.Record.CampCityId;
        var neighbours = Realm.Land.Row(player.Record.CampCityId)?.NeighbourCitys ?? [];
        var places = Realm.Tables.Get<ResourcePlayerPositionTable>()
            .filter(place => points.TrueForAll(point => point.PosId != place.ID))
            .OrderBy(place => place.City == home ? 0 : neighbours.Contains(place.City) ? 1 : 2)
            .Take(number)
            .ToArray();
        var kinds = Realm.Tables.Get<ResourcePlayerTable>().filter(kind => kind.Star <= 1 + player.Record.Level / LevelsPerStar);
        if (kinds.Count == 0)
            return 0;
        foreach (var place in places)
        {
            var kind = kinds[Realm.Chance.Next(kinds.Count)];
            points.Add(new ResourceInfo
            {
                Uid = Realm.NextId(),
                Star = (uint)kind.Star,
                Type = (Shareproto.ResourceType)kind.Type,
                ResourceNum = (uint)kind.Number(Facts()),
                LeftTime = Realm.Now + (uint)kind.Duration,
                PosId = (uint)place.ID,
            });
        }
        return places.Length;
    }
}
