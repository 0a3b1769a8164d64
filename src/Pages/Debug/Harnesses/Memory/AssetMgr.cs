using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Debug;

/// <summary>Holds a texture as long as the process lives.</summary>
public sealed class AssetMgr : Singleton<AssetMgr>
{
    private Texture? mTex;

    public void setTexture(Texture? texture) => mTex = texture;

    public void removeAll() => mTex = null;

    public override string ToString() => mTex?.Name ?? "";
}
