using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Part of the memory test <see cref="AssetLoad"/>: a component in the scene that references a texture and so keeps it in memory.</summary>
public sealed class AssetObj : Component
{
    public Texture? tex;
}
