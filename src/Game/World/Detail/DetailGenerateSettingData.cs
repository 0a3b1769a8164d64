using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>Settings shared by all plants of the <see cref="TerrainTree"/> on the same node.</summary>
public sealed class DetailGenerateSettingData : Component
{
    /// <summary>Plants per square unit at full density of the map. <see cref="DetailDensity"/> is the fraction of them that is shown.</summary>
    public int NumDetailPerUnit { get; set; } = 1;

    public float DetailDensity { get; set; } = 1;

    /// <summary>Distance from the camera at which plants have faded out completely.</summary>
    public float DetailVisualDistance { get; set; } = 5000;

    /// <summary>Area that the density maps cover, as x and z.</summary>
    public Vector2 GenerateTreeAreaMin { get; set; }

    public Vector2 GenerateTreeAreaSize { get; set; } = new(5000);

    /// <summary>Half the side length of the square in which plants are shown.</summary>
    public float GenerateRadius { get; set; } = 25;
}
