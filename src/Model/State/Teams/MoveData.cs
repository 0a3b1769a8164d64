using Shareproto;

namespace Hufu.Game.State;

/// <summary>Where a team or the legion stands and where it marches to.</summary>
public sealed class MoveData
{
    public const ulong INVALID_DISPATCH_TARGET_ID = ulong.MaxValue;

    private Elapsed sinceReport;

    public TargetType TargetType { get; set; }

    /// <summary>The city where it stands; -1 on the road.</summary>
    public int CurrentCityId { get; set; }

    public int TargetCityId { get; set; }

    public long TargetMonsterId { get; set; }

    public ulong TargetWorldWarId { get; set; }

    public ulong TargetResourceId { get; set; }

    public ulong TargetForceResourceId { get; set; }

    public ulong TargetResourceMonsterId { get; set; }

    public ulong TargetBarbariansMonsterId { get; set; }

    public int TargetBorderId { get; set; }

    /// <summary>The route as it was last reported. The world map moves it on with the marker.</summary>
    public RunPathAck PathData { get; set; } = new();

    /// <summary>What it was sent to; the march may go somewhere else on the way.</summary>
    public TargetType DispatchTarget { get; set; }

    public ulong DispatchTargetId { get; set; }

    /// <summary>Whole seconds since the server last told the route.</summary>
    public int MoveTime => sinceReport.Seconds;

    public bool IsOut => CurrentCityId < 0;

    public bool IsArrive => PathData.State == RunState.ArrivedTarget;

    public bool IsMove => PathData.State == RunState.Runing;

    /// <summary>Lets <see cref="MoveTime"/> begin at 0.</summary>
    public void RestartMoveTime() => sinceReport = Elapsed.FromNow();

    public bool hasTarget(TargetType type, ulong targetId) =>
        PathData.Path is { } path && (TargetType)path.RunTarget == type && path.TargetID == targetId;

    public bool isArriveTarget(TargetType type, ulong targetId) => IsOut && IsArrive && hasTarget(type, targetId);

    public bool isMoveToTarget(TargetType type, ulong targetId) => IsOut && IsMove && hasTarget(type, targetId);

    /// <summary>Takes a route of one that stands in a city, or is on the road for -1.</summary>
    public void TakeRoute(RunPathAck route, int cityId)
    {
        PathData = route.Clone();
        CurrentCityId = cityId;
        if (IsOut && route.Path is { } path)
            TakeTarget((TargetType)path.RunTarget, path.TargetID);
    }

    /// <summary>Takes a route that the server ended: in the city that it led to, or somewhere on the road.</summary>
    public void TakeArrival(RunPathAck route)
    {
        var isInCity = route is { State: RunState.ArrivedTarget, Path.RunTarget: RunTargetType.RunToCity };
        TakeRoute(route, isInCity ? (int)route.Path.TargetID : -1);
    }

    /// <summary>The ids of other kinds of targets stay.</summary>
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
