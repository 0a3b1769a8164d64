using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Debug;

/// <summary>Part of the memory test <see cref="AssetLoad"/>: a singleton that references a texture and so keeps it in memory.</summary>
public sealed class AssetMgr : Singleton<AssetMgr>
{
    private Texture? mTex;

    public void setTexture(Texture? texture) => mTex = texture;

    public void removeAll() => mTex = null;

    public override string ToString() => mTex?.Name ?? "";
}
