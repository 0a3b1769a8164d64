using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>Settings for the plants that a <see cref="TerrainTree"/> shows. Both components belong to the same node.</summary>
public sealed class DetailGenerateSettingData : Component
{
    /// <summary>
    /// Number of plants of each kind per square unit, in the places where they grow most densely. Elsewhere, there are fewer plants. All these
    /// numbers are multiplied by <see cref="DetailDensity"/>.
    /// </summary>
    public int NumDetailPerUnit { get; set; } = 1;

    public float DetailDensity { get; set; } = 1;

    /// <summary>Distance from the camera at which plants have faded out completely.</summary>
    public float DetailVisualDistance { get; set; } = 5000;

    /// <summary>Lowest x and z of the area in which plants can grow.</summary>
    public Vector2 GenerateTreeAreaMin { get; set; }

    public Vector2 GenerateTreeAreaSize { get; set; } = new(5000);

    /// <summary>Half the side length of the square in which plants are shown.</summary>
    public float GenerateRadius { get; set; } = 25;
}
