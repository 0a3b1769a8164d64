using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>A way over the roads that somebody has set out on: where he is follows from the time that has passed.</summary>
internal sealed class March
{
    /// <summary>Road units per second of a march without any help.</summary>
    public const float Speed = 6;

    private readonly Realm realm;
    private readonly List<Stretch> stretches;
    private readonly double covered;
    private readonly double setOut;

    public March(Land land, RunPathAck report, float speed = Speed)
    {
        realm = land.Realm;
        Report = report.Clone();
        Report.Path ??= new PathInfo();
        Tidy(Route);
        // How fast somebody marches is not for him to say.
        Report.Mvspeed = speed;
        stretches = FindStretches(Route);
        covered = Covered();
        setOut = realm.Clock.Moment;
    }

    public PathInfo Route => Report.Path;

    /// <summary>The march as it was reported last; <see cref="Look"/> tells how it stands now.</summary>
    private RunPathAck Report { get; }

    public bool HasArrived => Report.State == RunState.ArrivedTarget;

    /// <summary>The moment at which it comes to its end; 0 for a march that stands still.</summary>
    public uint Arrival => Report.State == RunState.Runing ? (uint)Math.Ceiling(setOut + (stretches.Sum(stretch => stretch.Length) - covered) / Report.Mvspeed) : 0;

    /// <summary>The city in which a march that led to one has ended; -1 anywhere else.</summary>
    public int City => HasArrived && Route.RunTarget == RunTargetType.RunToCity ? (int)Route.TargetID : -1;

    /// <summary>Where it is now.</summary>
    public RoadSpot Spot
    {
        get
        {
            var now = Look().Path;
            var behind = stretches.FindLast(stretch => stretch.Road == now.CurPath).WayPoint;
            var isForward = realm.Land.Road(now.CurPath)?.StartPoint == now.WayPoint[(int)behind];
            return new RoadSpot(now.CurPath, isForward ? now.CurPer : 1 - now.CurPer);
        }
    }

    /// <summary>Brings the march up to the present; true when it has arrived since the last look.</summary>
    public bool Advance()
    {
        if (Arrival == 0 || realm.Left(Arrival) > 0)
            return false;
        Report.State = RunState.ArrivedTarget;
        Route.CurPath = Route.EndPath;
        Route.CurPer = Route.EndPer;
        Route.CurWayPointInd = stretches.LastOrDefault().WayPoint;
        return true;
    }

    /// <summary>The march as it stands now.</summary>
    public RunPathAck Look()
    {
        var now = Report.Clone();
        if (Report.State != RunState.Runing)
            return now;
        var rest = Position();
        foreach (var stretch in stretches)
        {
            now.Path.CurPath = stretch.Road;
            now.Path.CurWayPointInd = stretch.WayPoint;
            now.Path.CurPer = (float)(stretch.From + Math.Min(rest, stretch.Length) / stretch.RoadLength);
            if (rest <= stretch.Length)
                break;
            rest -= stretch.Length;
        }
        return now;
    }

    private double Position() => covered + Math.Max(0, realm.Clock.Moment - setOut) * Report.Mvspeed;

    /// <summary>Others are shown this way too, so nothing in it may lead beyond its ends.</summary>
    private static void Tidy(PathInfo route)
    {
        route.CurWayPointInd = Math.Min(route.CurWayPointInd, (uint)Math.Max(0, route.WayPoint.Count - 1));
        route.StartPer = Part(route.StartPer);
        route.CurPer = Part(route.CurPer);
        route.EndPer = Part(route.EndPer);

        // Written so that what is no number becomes 0.
        static float Part(float value) => value > 0 ? Math.Min(value, 1) : 0;
    }

    /// <summary>How far along the way the reporter was when he reported.</summary>
    private double Covered()
    {
        var sum = 0.0;
        foreach (var stretch in stretches)
        {
            if (stretch.WayPoint == Route.CurWayPointInd && stretch.Road == Route.CurPath)
                return sum + Math.Max(0, Route.CurPer - stretch.From) * stretch.RoadLength;
            sum += stretch.Length;
        }
        return 0;
    }

    private List<Stretch> FindStretches(PathInfo route)
    {
        var found = new List<Stretch>();
        for (var i = 0; i + 1 < route.WayPoint.Count; i++)
        {
            if (realm.Land.Road(route.WayPoint[i], route.WayPoint[i + 1]) is not { } road)
                continue;
            var isLast = i + 2 == route.WayPoint.Count && road.ID == (int)route.EndPath;
            var from = i == 0 ? route.StartPer : 0;
            var to = isLast ? route.EndPer : 1;
            found.Add(new Stretch((uint)road.ID, (uint)i, from, to, road.Length));
        }
        // A march that ends on the open road goes on past its last way point.
        var hasEnd = found.Count > 0 && found[^1].Road == route.EndPath;
        if (!hasEnd && route.WayPoint.Count > 0 && realm.Land.Road(route.EndPath) is { } end)
            found.Add(new Stretch(route.EndPath, (uint)route.WayPoint.Count - 1, found.Count == 0 ? route.StartPer : 0, route.EndPer, end.Length));
        return found;
    }

    /// <param name="Road">The road's id.</param>
    /// <param name="WayPoint">The index of the way point at which the march enters the road.</param>
    /// <param name="From">Where on the road the march begins, measured from that way point.</param>
    /// <param name="To">Where it leaves the road or stops.</param>
    /// <param name="RoadLength">Of the whole road.</param>
    private readonly record struct Stretch(uint Road, uint WayPoint, float From, float To, double RoadLength)
    {
        public double Length => Math.Max(0, To - From) * RoadLength;
    }
}
