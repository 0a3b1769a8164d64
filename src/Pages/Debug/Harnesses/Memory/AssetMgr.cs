using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Debug;

/// <summary>References a texture for the lifetime of the process.</summary>
public sealed class AssetMgr : Singleton<AssetMgr>
{
    private Texture? mTex;

    public void setTexture(Texture? texture) => mTex = texture;

    public void removeAll() => mTex = null;

    public override string ToString() => mTex?.Name ?? "";
}
