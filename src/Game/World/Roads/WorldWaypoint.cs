using System.Numerics;

namespace Hufu.Game.World;

/// <summary>A place where roads meet. Most waypoints are cities.</summary>
/// <param name="Position">Position on the ground.</param>
public sealed record WorldWaypoint(int Id, Vector3 Position, bool HasCity);
