using System.Numerics;

namespace Hufu.Game.World;

/// <summary>A place where roads meet, mostly a city.</summary>
/// <param name="Position">On the ground.</param>
public sealed record WorldWaypoint(int Id, Vector3 Position, bool HasCity);
