/*
 * Keeps a ruler's resource points as a list with end times, plus the moment of the next search.
 * Advance removes expired points, then searches if the ruler has a home and the interval is over.
 * Push sends the whole list when it differs from the earlier state.
 */
using Hufu.LocalServer.Account;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>The resource points that only one ruler sees. New ones turn up near his home as time passes, old ones run out.</summary>
internal sealed class ResourcePoints : RulerPart, IPushed<ResourcePoints>
{
    /// <summary>
    /// Level 25 allows kinds with up to 3 stars: 1 + 25 / 10.
    /// </summary>
    private const int LevelsPerStar = 10;

    /// <summary>Their time is a moment here, seconds on the wire.</summary>
    private readonly List<ResourceInfo> points = [];
    private uint nextFind;

    /// <summary>Nobody else sees them, so they rest while the ruler is away.</summary>
    public override uint Due => Player.IsPresent ? Earliest(points.Select(point => point.LeftTime).Append(nextFind)) : 0;

    public ResourceInfoAck Show() => new()
    {
        Info =
        {
            points.Select(point =>
            {
                // Works on a copy, because Advance needs the stored end moment. With an end at
                // 1000 and Now at 940, the client gets 60; if 60 were stored, the point would
                // count as expired.
                var shown = point.Clone();
                shown.LeftTime = Realm.Left(point.LeftTime);
                return shown;
            }),
        },
    };

    public ResourceInfo? Find(ulong id) => points.Find(point => point.Uid == id);

    public override void Advance()
    {
        // Comes before the early return, so points also expire between searches, and their places
        // are free again for Discover.
        points.RemoveAll(point => Realm.Left(point.LeftTime) == 0);
        var rules = Realm.Tables.Get<ResourcePlayerGenerateTable>();
        if (Player.Record.CampCityId == 0 || Realm.Left(nextFind) > 0 || rules.NumRows == 0)
            return;
        // Set even if Discover then finds nothing, so the next try waits for its turn.
        nextFind = Realm.Again((uint)rules.row(0).Interval);
        Discover((int)rules.row(0).Product(Facts()));
    }

    public void Push(ResourcePoints before)
    {
        // Messages compare by content, so a changed amount also triggers a push.
        if (!points.SequenceEqual(before.points))
            Player.Push(MessageId.ReqResourceInfo, Show());
    }

    [Hears]
    private static void LookAround(Player player, MovedIn news) => player.Get<ResourcePoints>().Advance();

    [Hears]
    private static void LookAround(Player player, Entering news) => player.Get<ResourcePoints>().Advance();

    private ResourceNumberExpressionData Facts() => new() { Level = (int)Player.Record.Level };

    /// <summary>Finds points on the free places that are nearest to the ruler's home.</summary>
    private void Discover(int number)
    {
        var home = (int)Player.Record.CampCityId;
        var neighbours = Realm.Land.Row(Player.Record.CampCityId)?.NeighbourCitys ?? [];
        // Ranks the home city 0, its neighbours 1 and all others 2. The sort is stable, so equal
        // ranks keep their order. A place holds one point at most.
        var places = Realm.Tables.Get<ResourcePlayerPositionTable>()
            .filter(place => points.TrueForAll(point => point.PosId != place.ID))
            .OrderBy(place => place.City == home ? 0 : neighbours.Contains(place.City) ? 1 : 2)
            .Take(number)
            .ToArray();
        var kinds = Realm.Tables.Get<ResourcePlayerTable>().filter(kind => kind.Star <= 1 + Player.Record.Level / LevelsPerStar);
        if (kinds.Count == 0)
            return;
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
    }
}
