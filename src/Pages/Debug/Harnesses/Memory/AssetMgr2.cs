using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Debug;

/// <summary>
/// Part of the memory test <see cref="AssetLoad"/>: a component that references textures. The textures stay in memory until the references are
/// removed or the component's scene is unloaded.
/// </summary>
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
