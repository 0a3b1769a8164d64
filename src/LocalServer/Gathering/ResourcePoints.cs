using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using RunTargetType = Shareproto.RunTargetType;

namespace Hufu.LocalServer.Gathering;

/// <summary>
/// Resource points that only one player can see. New ones appear near the player's home over time and disappear when they expire or are exhausted.
/// </summary>
internal sealed class ResourcePoints : RulerPart, IPushed<ResourcePoints>
{
    private const int LevelsPerStar = 10;

    /// <summary>
    /// The resource points that the player can see. In this list, LeftTime is the time at which a point expires, in Unix seconds. In messages to the
    /// client, LeftTime is the number of seconds until then.
    /// </summary>
    private readonly List<ResourceInfo> points = [];

    /// <summary>Remaining resources and gathering teams of each point that a team has visited, by the point's id.</summary>
    private readonly Dictionary<ulong, Quarry> quarries = [];

    private uint nextFind;

    public override uint Due
    {
        get
        {
            var gatheringEnds = Earliest(quarries.Values.Select(quarry => quarry.Due));
            var isGathering = gatheringEnds != 0;

            // While the player is offline, nobody sees the resource points. They then only need updates if a team is gathering resources.
            if (!isGathering && !Player.IsPresent)
                return 0;
            return Earliest([gatheringEnds, nextFind, .. points.Select(point => point.LeftTime)]);
        }
    }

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

    /// <summary>The points that have not expired.</summary>
    public IEnumerable<ResourceInfo> Open => points.Where(point => Realm.Left(point.LeftTime) > 0);

    public ResourceInfo? Find(ulong id) => points.Find(point => point.Uid == id);

    public ResourceDetailInfosAck ShowDetails(IEnumerable<ulong> ids) =>
        new() { Info = { ids.Distinct().Select(Find).OfType<ResourceInfo>().Select(ShowDetails) } };

    /// <summary>
    /// Creates a resource point of the given type on a free place, if possible near the player's home. The resource point gets the highest number of
    /// stars that the player's level allows.
    /// </summary>
    /// <returns>The id of the new resource point, and the id of the last city on the way from the player's home to this point.</returns>
    public (ulong Id, uint City) Reveal(ResourceType type, uint seconds)
    {
        var place = FreePlaces().FirstOrDefault() ?? throw new Refusal(ErrorCode.ExceedUpperLimit);
        return (Add(Kinds().Where(kind => kind.Type == type).MaxBy(kind => kind.Star)!, place, seconds), Realm.Land.CityBefore((uint)place.Path, Player.Record.CampCityId));
    }

    public void Arrive(int team, ulong id)
    {
        var troop = new Troop(Player, team);
        if (Find(id) is not { } point || Realm.Left(point.LeftTime) == 0)
        {
            troop.SendHome();
            return;
        }

        var kind = Realm.Tables.Get<ResourcePlayerTable>().find(row => row.Type == (ResourceType)point.Type && row.Star == point.Star)!;
        quarries.TryAdd(id, new Quarry(point.ResourceNum));
        quarries[id].Put(new Gatherer(troop, kind.Type, kind.CollectionEff, kind.PerTime), Realm.Now);
        Player.Push(MessageId.ReqResourceDetailInfo, ShowDetails([id]));
    }

    public void Leave(int team, ulong id)
    {
        if (Find(id) is not { } point || !quarries.TryGetValue(id, out var quarry))
            return;
        Player.Get<Hauls>().Load(team, (ResourceType)point.Type, quarry.Remove(new Troop(Player, team), Realm.Now), isOfCountry: false);
        if (quarry.Left == 0)
            point.LeftTime = Realm.Now;
        Player.Push(MessageId.ReqResourceDetailInfo, ShowDetails([id]));
    }

    public override void Advance()
    {
        foreach (var quarry in quarries.Values)
            quarry.DismissFull(Realm.Now);
        foreach (var gone in points.FindAll(point => Realm.Left(point.LeftTime) == 0 || quarries.GetValueOrDefault(point.Uid)?.Left == 0))
        {
            Player.Get<Marches>().SendHome(RunTargetType.RunToResource, gone.Uid);
            points.Remove(gone);
            quarries.Remove(gone.Uid);
        }

        var rules = Realm.Tables.Get<ResourcePlayerGenerateTable>();
        if (Player.Record.CampCityId == 0 || Realm.Left(nextFind) > 0 || rules.NumRows == 0)
            return;
        nextFind = Realm.Again((uint)rules.row(0).Interval);
        Discover((int)rules.row(0).Product(Facts()));
    }

    public void Push(ResourcePoints before)
    {
        if (!points.SequenceEqual(before.points))
            Player.Push(MessageId.ReqResourceInfo, Show());
    }

    [Hears]
    private static void LookAround(Player player, MovedIn news) => player.Get<ResourcePoints>().Advance();

    [Hears]
    private static void LookAround(Player player, Entering news) => player.Get<ResourcePoints>().Advance();

    private ResourceDetailInfoAck ShowDetails(ResourceInfo point)
    {
        var quarry = quarries.GetValueOrDefault(point.Uid) ?? new Quarry(point.ResourceNum);
        quarry.Count(Realm.Now);
        var teams = quarry.Gatherers.Select(gatherer => gatherer.Show());
        return new ResourceDetailInfoAck { Uid = point.Uid, ResourceNum = quarry.Left, DetailInfo = { teams } };
    }

    private ResourceNumberExpressionData Facts() => new() { Level = (int)Player.Record.Level };

    /// <summary>Returns the kinds of resource points that the player can find at their level.</summary>
    private List<ResourcePlayerData> Kinds() => Realm.Tables.Get<ResourcePlayerTable>().filter(kind => kind.Star <= 1 + Player.Record.Level / LevelsPerStar);

    /// <summary>Returns the free places: first those of the player's home city, then those of the neighbouring cities, then all others.</summary>
    private IEnumerable<ResourcePlayerPositionData> FreePlaces()
    {
        var home = (int)Player.Record.CampCityId;
        var neighbours = Realm.Land.Row(Player.Record.CampCityId)?.NeighbourCitys ?? [];
        return Realm.Tables.Get<ResourcePlayerPositionTable>()
            .filter(place => points.TrueForAll(point => point.PosId != place.ID))
            .OrderByDescending(place => place.City == home)
            .ThenByDescending(place => neighbours.Contains(place.City))
            .ThenBy(place => Routes.IsInNearHalf(Realm.Land, Player.Record.CampCityId, new RoadSpot((uint)place.Path, place.Percent)) ? 0 : 1);
    }

    private void Discover(int number)
    {
        if (Kinds() is not { Count: > 0 } kinds)
            return;
        foreach (var place in FreePlaces().Take(number).ToArray())
        {
            // Choose the type of which the player has the fewest resource points, so that no type is missing for long. If there are several such
            // types, choose one of them at random.
            var rarest = kinds.GroupBy(kind => points.Count(point => (ResourceType)point.Type == kind.Type)).MinBy(same => same.Key)!.ToArray();
            var kind = rarest[Realm.Chance.Next(rarest.Length)];
            Add(kind, place, (uint)kind.Duration);
        }
    }

    private ulong Add(ResourcePlayerData kind, ResourcePlayerPositionData place, uint seconds)
    {
        points.Add(new ResourceInfo
        {
            Uid = Realm.NextId(),
            Star = (uint)kind.Star,
            Type = (Shareproto.ResourceType)kind.Type,
            ResourceNum = (uint)kind.Number(Facts()),
            LeftTime = Realm.Now + seconds,
            PosId = (uint)place.ID,
        });
        return points[^1].Uid;
    }
}
