using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>Settings for one kind of plant, on a child node of <see cref="TerrainTree"/>.</summary>
public sealed class DetailConfigData : Component
{
    public string Picture { get; set; } = "";

    /// <summary>Name of the texture that defines where the plants grow. <see cref="ChannelIdx"/> selects one of its four color channels.</summary>
    public string Map { get; set; } = "";

    public int ChannelIdx { get; set; }

    /// <summary>Smallest (X) and greatest (Y) width of a plant.</summary>
    public Vector2 Width { get; set; }

    public Vector2 Height { get; set; }
}
