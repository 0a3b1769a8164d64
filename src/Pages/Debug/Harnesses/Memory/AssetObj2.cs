using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>An object of the scene whose record holds a texture.</summary>
public sealed class AssetObj2 : Component
{
    private readonly AssetLoad.AssetObjHolder mHolder = new();

    public void setTexture(Texture? texture) => mHolder.tex = texture;
}
