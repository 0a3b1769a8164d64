namespace Hufu.LocalServer.World;

/// <summary>A place on a road; its share counts from the road's start.</summary>
internal readonly record struct RoadSpot(uint Road, float Share);
