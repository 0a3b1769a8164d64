namespace Hufu.LocalServer.World;

/// <summary>Start or end of a march: a place on a road, a city, or the road just outside a city's gate.</summary>
internal readonly record struct Destination(RoadSpot? Spot = null, uint City = 0, bool IsGate = false);
