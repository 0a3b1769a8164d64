using System.Numerics;
using Hufu.ContentBuilder.Paint;

namespace Hufu.ContentBuilder.Solids;

/// <summary>A city on the sample map.</summary>
public sealed record City(string Name, string English, float X, float Z, int Level, Faction Owner)
{
    public Vector3 Top => new(X, WorldView.Ground + 13 + Level * 1.3f, Z);
}
