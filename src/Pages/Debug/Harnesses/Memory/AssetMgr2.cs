using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Debug;

/// <summary>Holds references to textures, to test whether they stay in memory until the scene with this object is unloaded.</summary>
public sealed class AssetMgr2 : GoSingleton2<AssetMgr2>
{
    private readonly List<Texture> mTexes = [];
    private Texture? mTex;

    public void setTexture(Texture? texture) => mTex = texture;

    public void removeAll() => mTex = null;

    public void setTexture2(Texture texture) => mTexes.Add(texture);

    public void removeAll2() => mTexes.Clear();

    public override string ToString() => $"{mTex?.Name} {mTexes.Count}";

    protected override void _release() => Log.Info("try destroy asset mgr 2");
}
