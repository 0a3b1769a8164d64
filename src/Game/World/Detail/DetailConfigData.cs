using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>One kind of plant, on a child node of <see cref="TerrainTree"/>. Its pictures are assets of the world's bundle.</summary>
public sealed class DetailConfigData : Component
{
    public string Picture { get; set; } = "";

    /// <summary>Name of the density map. <see cref="ChannelIdx"/> selects one of its four channels.</summary>
    public string Map { get; set; } = "";

    public int ChannelIdx { get; set; }

    /// <summary>Minimum (X) and maximum (Y).</summary>
    public Vector2 Width { get; set; }

    public Vector2 Height { get; set; }
}
