using Shareproto;

namespace Hufu.Game.State;

/// <summary>Where a team is and where it is marching. Also used for a cluster, which is a group of teams that march together.</summary>
public sealed class MoveData
{
    public const ulong INVALID_DISPATCH_TARGET_ID = ulong.MaxValue;

    private Elapsed sinceReport;

    public TargetType TargetType { get; set; }

    /// <summary>Id of the city where the team is; -1 if it is on the road.</summary>
    public int CurrentCityId { get; set; }

    public int TargetCityId { get; set; }

    public long TargetMonsterId { get; set; }

    public ulong TargetWorldWarId { get; set; }

    public ulong TargetResourceId { get; set; }

    public ulong TargetForceResourceId { get; set; }

    public ulong TargetResourceMonsterId { get; set; }

    public ulong TargetBarbariansMonsterId { get; set; }

    public int TargetBorderId { get; set; }

    /// <summary>
    /// The route that the server last sent, and the team's position on it. While the team moves, the world map updates this position.
    /// </summary>
    public RunPathAck PathData { get; set; } = new();

    /// <summary>
    /// Type of the target to which the team was last sent. While the team marches back to the camp, this is still the type of the previous target.
    /// When the team arrives at the camp, the value changes to <see cref="TargetType.TARGET_CITY"/>.
    /// </summary>
    public TargetType DispatchTarget { get; set; }

    public ulong DispatchTargetId { get; set; }

    /// <summary>Seconds since the team last got a route or entered another road.</summary>
    public int MoveTime => sinceReport.Seconds;

    public bool IsOut => CurrentCityId < 0;

    public bool IsArrive => PathData.State == RunState.ArrivedTarget;

    public bool IsMove => PathData.State == RunState.Runing;

    /// <summary>Restarts <see cref="MoveTime"/> at 0. Call this when the team gets a new route or enters another road.</summary>
    public void RestartMoveTime() => sinceReport = Elapsed.FromNow();

    public bool hasTarget(TargetType type, ulong targetId) =>
        PathData.Path is { } path && (TargetType)path.RunTarget == type && path.TargetID == targetId;

    public bool isArriveTarget(TargetType type, ulong targetId) => IsOut && IsArrive && hasTarget(type, targetId);

    public bool isMoveToTarget(TargetType type, ulong targetId) => IsOut && IsMove && hasTarget(type, targetId);

    /// <summary>Stores a new route.</summary>
    /// <param name="cityId">Id of the city where the team is; -1 if it is on the road.</param>
    public void TakeRoute(RunPathAck route, int cityId)
    {
        PathData = route.Clone();
        CurrentCityId = cityId;
        if (IsOut && route.Path is { } path)
            TakeTarget((TargetType)path.RunTarget, path.TargetID);
    }

    /// <summary>Stores the end of a march. If the target is a city, the team is then in that city; otherwise it stays on the road.</summary>
    public void TakeArrival(RunPathAck route)
    {
        var isInCity = route is { State: RunState.ArrivedTarget, Path.RunTarget: RunTargetType.RunToCity };
        TakeRoute(route, isInCity ? (int)route.Path.TargetID : -1);
    }

    /// <summary>
    /// Stores the target's type and id. The id is stored in the property for this type, for example in <see cref="TargetCityId"/> for a city. The
    /// properties for other types keep their old ids.
    /// </summary>
    private void TakeTarget(TargetType type, ulong id)
    {
        TargetType = type;
        switch (type)
        {
            case TargetType.TARGET_CITY: TargetCityId = (int)id; break;
            case TargetType.TARGET_MONSTER: TargetMonsterId = (long)id; break;
            case TargetType.TARGET_WORLD_WAR or TargetType.TARGET_MINI_WORLD_WAR: TargetWorldWarId = id; break;
            case TargetType.TARGET_RESOURCE: TargetResourceId = id; break;
            case TargetType.TARGET_FORCE_RESOURCE: TargetForceResourceId = id; break;
            case TargetType.TARGET_RESOURCEMONSTER: TargetResourceMonsterId = id; break;
            case TargetType.TARGET_BORDER: TargetBorderId = (int)id; break;
            case TargetType.TARGET_BARBARIANSMONSTER: TargetBarbariansMonsterId = id; break;
        }
    }
}
