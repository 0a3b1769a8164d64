namespace Hufu.LocalServer.World;

/// <summary>A place on a road. The share says how far it is from the road's start, as a fraction of the road's length.</summary>
internal readonly record struct RoadSpot(uint Road, float Share);
