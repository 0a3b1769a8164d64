using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>What holds for all plants of the <see cref="TerrainTree"/> on the same node.</summary>
public sealed class DetailGenerateSettingData : Component
{
    /// <summary>Plants on a square unit where their map is full, and the share of those that is shown.</summary>
    public int NumDetailPerUnit { get; set; } = 1;

    public float DetailDensity { get; set; } = 1;

    /// <summary>From the camera; nothing is left of them there.</summary>
    public float DetailVisualDistance { get; set; } = 5000;

    /// <summary>The land that the maps cover, along x and z.</summary>
    public Vector2 GenerateTreeAreaMin { get; set; }

    public Vector2 GenerateTreeAreaSize { get; set; } = new(5000);

    /// <summary>Half the side of the square in which plants are shown.</summary>
    public float GenerateRadius { get; set; } = 25;
}
