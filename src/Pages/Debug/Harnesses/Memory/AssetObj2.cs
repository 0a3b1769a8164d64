using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>
/// Part of the memory test <see cref="AssetLoad"/>: a component in the scene that keeps a texture in memory. Unlike <see cref="AssetObj"/>, this
/// component doesn't reference the texture directly, but through another object.
/// </summary>
public sealed class AssetObj2 : Component
{
    private readonly AssetLoad.AssetObjHolder mHolder = new();

    public void setTexture(Texture? texture) => mHolder.tex = texture;
}
