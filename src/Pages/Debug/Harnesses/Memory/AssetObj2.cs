using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>A scene component that references a texture through another object.</summary>
public sealed class AssetObj2 : Component
{
    private readonly AssetLoad.AssetObjHolder mHolder = new();

    public void setTexture(Texture? texture) => mHolder.tex = texture;
}
