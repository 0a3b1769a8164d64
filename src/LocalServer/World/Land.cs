using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>The map: cities, the roads between them, and the heroes who live in the cities.</summary>
internal sealed class Land
{
    private readonly Dictionary<uint, WorldPathPathData> roads = [];
    private readonly Dictionary<(uint, uint), WorldPathPathData> roadsByEnds = [];
    private readonly ILookup<uint, uint> neighbours;

    public Land(Realm realm)
    {
        Realm = realm;
        foreach (var road in realm.Tables.Get<WorldPathPathTable>())
        {
            var start = (uint)road.StartPoint;
            var end = (uint)road.EndPoint;
            roads.Add((uint)road.ID, road);
            roadsByEnds[(start, end)] = road;
            roadsByEnds[(end, start)] = road;
        }
        neighbours = roadsByEnds.Where(road => road.Value.InUse).ToLookup(road => road.Key.Item1, road => road.Key.Item2);
    }

    public Realm Realm { get; }

    public IReadOnlyCollection<CityInfoAck> Cities => Realm.Get<CityStates>().All;

    public CityInfoAck? City(uint id) => Realm.Get<CityStates>().All.Find(id);

    public WorldPathPathData? Road(uint id) => roads.GetValueOrDefault(id);

    public WorldPathPathData? Road(uint from, uint to) => roadsByEnds.GetValueOrDefault((from, to));

    public uint WayPoint(uint city) => (uint)(Row(city)?.Waypoint ?? 0);

    public WorldCityCityData? Row(uint city) => WorldCityCityTableCustom.findById(Realm.Tables.Get<WorldCityCityTable>(), (int)city);

    /// <summary>Returns the shortest route between two cities.</summary>
    /// <param name="begun">Fraction of the first road that the march has already covered.</param>
    public PathInfo FindWay(uint fromCity, uint toCity, float begun = 0)
    {
        var points = FindWayPoints(WayPoint(fromCity), WayPoint(toCity));
        var route = new PathInfo { WayPoint = { points }, RunTarget = RunTargetType.RunToCity, TargetID = toCity, EndPer = 1, CurPer = begun };
        if (points.Count > 1)
        {
            route.StartPath = (uint)Road(points[0], points[1])!.ID;
            route.CurPath = route.StartPath;
            route.EndPath = (uint)Road(points[^2], points[^1])!.ID;
        }
        return route;
    }

    /// <summary>
    /// Returns the last city on the way from the player's home city to a road. This can be the home city itself. The text of an adventure beside the
    /// road names this city, so that the player can find the adventure.
    /// </summary>
    /// <param name="road">Id of the road.</param>
    /// <param name="home">Id of the home city.</param>
    public uint CityBefore(uint road, uint home)
    {
        var way = Routes.Plan(this, new Destination(City: home), new Destination(new RoadSpot(road, 0.5f)));
        var cities = way?.WayPoint.Select(point => Realm.Tables.Get<WorldCityCityTable>().find(city => city.Waypoint == point));
        return (uint?)cities?.OfType<WorldCityCityData>().LastOrDefault()?.ID ?? home;
    }

    public HeroClassInfo? HeroClass(uint id)
    {
        if (HeroHeroClassTableCustom.findById(Realm.Tables.Get<HeroHeroClassTable>(), (int)id) is not { } row)
            return null;
        var card = Realm.Tables.Get<HeroHeroTable>().findByClass(row.ID) ?? new HeroHeroData();
        var hero = new HeroClassInfo
        {
            ClassId = id,
            Force = (uint)row.Force,
            CityId = (uint)row.City,
            State = (uint)row.State,
            Star = new HeroAttr { Lv = (uint)row.Star, Exp = (uint)row.Exp },
            Strength = Learned(row, 0, card.Strength),
            Leadership = Learned(row, 1, card.Leadership),
            Wisdom = Learned(row, 2, card.Wisdom),
            Charm = Learned(row, 3, card.Charm),
            Luck = Learned(row, 4, card.Luck),
        };
        for (var i = 0; i < row.SkillID.Length; i++)
            hero.Skills.Add(new HeroClassSkill { SkillId = (uint)row.SkillID[i], SkillLv = At(row.SkillLevel, i), Exp = At(row.SkillExp, i), Type = 1, Pos = (uint)i + 1 });
        return hero;
    }

    private static HeroAttr Learned(HeroHeroClassData row, int property, int born) =>
        new() { Lv = (uint)born + At(row.PropertyLv, property), Exp = At(row.PropertyExp, property) };

    private static uint At(int[] values, int index) => index < values.Length ? (uint)values[index] : 0;

    public int LengthOf(List<uint> way) => way.Zip(way.Skip(1)).Sum(pair => Road(pair.First, pair.Second)!.Length);

    /// <summary>Returns the way points of the shortest route, including both ends. Contains only the start if there is no route.</summary>
    public List<uint> FindWayPoints(uint from, uint to)
    {
        var before = new Dictionary<uint, uint> { [from] = 0 };
        var lengths = new Dictionary<uint, int> { [from] = 0 };
        var open = new PriorityQueue<uint, int>([(from, 0)]);
        while (open.TryDequeue(out var point, out var length) && point != to)
        {
            foreach (var next in neighbours[point])
            {
                var total = length + Road(point, next)!.Length;
                if (lengths.TryGetValue(next, out var known) && known <= total)
                    continue;
                lengths[next] = total;
                before[next] = point;
                open.Enqueue(next, total);
            }
        }
        var way = new List<uint>();
        for (var point = before.ContainsKey(to) ? to : from; point != 0; point = before[point])
            way.Insert(0, point);
        return way;
    }
}
