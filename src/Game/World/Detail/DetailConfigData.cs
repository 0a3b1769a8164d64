using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>One kind of plant, on a node below <see cref="TerrainTree"/>. Its pictures are assets of the world's bundle.</summary>
public sealed class DetailConfigData : Component
{
    public string Picture { get; set; } = "";

    /// <summary>The map that tells how thick it stands, and in which of its four channels.</summary>
    public string Map { get; set; } = "";

    public int ChannelIdx { get; set; }

    /// <summary>The least and the most.</summary>
    public Vector2 Width { get; set; }

    public Vector2 Height { get; set; }
}
