namespace Hufu.LocalServer.World;

/// <summary>A place on a road. The share is the fraction of the road's length, measured from its start.</summary>
internal readonly record struct RoadSpot(uint Road, float Share);
