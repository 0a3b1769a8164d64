using System.Numerics;

namespace Hufu.Engine;

/// <summary>Something that a ray has met.</summary>
public readonly record struct Hit(Node Node, Vector3 Point, float Distance);
