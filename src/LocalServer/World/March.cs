using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>A march along roads. Its current position is calculated from the time that has passed.</summary>
internal sealed class March
{
    /// <summary>Normal speed of a march, in road units per second.</summary>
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
        // The report doesn't contain a speed yet, so set it here.
        Report.Mvspeed = speed;
        stretches = FindStretches(Route);
        covered = Covered();
        setOut = realm.Clock.Moment;
    }

    public PathInfo Route => Report.Path;

    /// <summary>
    /// Route, speed and state of the march. The position in this data doesn't change while the team is moving. Call <see cref="Look"/> to get the
    /// current position.
    /// </summary>
    private RunPathAck Report { get; }

    public bool HasArrived => Report.State == RunState.ArrivedTarget;

    /// <summary>Time of arrival; 0 if the march has arrived or isn't moving.</summary>
    public uint Arrival => Report.State == RunState.Runing ? (uint)Math.Ceiling(setOut + (stretches.Sum(stretch => stretch.Length) - covered) / Report.Mvspeed) : 0;

    /// <summary>Id of the city in which the march has ended; -1 if it is still on the way or ends elsewhere.</summary>
    public int City => HasArrived && Route.RunTarget == RunTargetType.RunToCity ? (int)Route.TargetID : -1;

    /// <summary>The current position.</summary>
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

    /// <summary>Ends the march if its time of arrival has come. Returns true only if this call has ended it.</summary>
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

    /// <summary>Returns the current state of the march.</summary>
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

    /// <summary>
    /// Corrects all values of a client's reported route that are outside their valid ranges, because other clients receive the route too.
    /// </summary>
    private static void Tidy(PathInfo route)
    {
        route.CurWayPointInd = Math.Min(route.CurWayPointInd, (uint)Math.Max(0, route.WayPoint.Count - 1));
        route.StartPer = Part(route.StartPer);
        route.CurPer = Part(route.CurPer);
        route.EndPer = Part(route.EndPer);

        // This comparison also turns NaN into 0.
        static float Part(float value) => value > 0 ? Math.Min(value, 1) : 0;
    }

    /// <summary>Returns the distance from the start of the route to the position that the client has reported.</summary>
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
        // The march can end in the middle of a road, beyond the last way point. The loop above doesn't find this road, so add it here.
        var hasEnd = found.Count > 0 && found[^1].Road == route.EndPath;
        if (!hasEnd && route.WayPoint.Count > 0 && realm.Land.Road(route.EndPath) is { } end)
            found.Add(new Stretch(route.EndPath, (uint)route.WayPoint.Count - 1, found.Count == 0 ? route.StartPer : 0, route.EndPer, end.Length));
        return found;
    }

    /// <summary>The part of a road that a march covers.</summary>
    /// <param name="WayPoint">Index of the last way point before this part.</param>
    /// <param name="From">Where this part begins, as a fraction of the road's length.</param>
    /// <param name="To">Where this part ends, as a fraction of the road's length.</param>
    private readonly record struct Stretch(uint Road, uint WayPoint, float From, float To, double RoadLength)
    {
        public double Length => Math.Max(0, To - From) * RoadLength;
    }
}
