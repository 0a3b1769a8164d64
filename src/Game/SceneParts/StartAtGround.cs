using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Moves its node down to the ground when the scene starts.</summary>
public sealed class StartAtGround : Component
{
    private const float StartAbove = 100;

    /// <summary>The layers that count as ground.</summary>
    public int mask = Layers.All;

    protected override void OnStart()
    {
        var place = Node.Position;
        var ground = Pickable.Find(new Ray(place + Vector3.UnitY * StartAbove, -Vector3.UnitY), mask);
        Node.Position = place with { Y = ground?.Point.Y ?? 0 };
    }
}
