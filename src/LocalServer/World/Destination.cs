namespace Hufu.LocalServer.World;

/// <summary>Where a march begins or ends: on a road, in a city, or before its gate.</summary>
internal readonly record struct Destination(RoadSpot? Spot = null, uint City = 0, bool IsGate = false);
