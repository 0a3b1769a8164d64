using System.Numerics;

namespace Hufu.Engine;

/// <summary>The result of a ray that has hit a node.</summary>
public readonly record struct Hit(Node Node, Vector3 Point, float Distance);
