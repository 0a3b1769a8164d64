using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Loads an asset, including its bundle, in the background.</summary>
public sealed class AssetBundleLoadAssetRequest<T> : IWaitable
    where T : class
{
    private readonly AssetBundleLoadRequest bundle;
    private Loading<T>? asset;

    internal AssetBundleLoadAssetRequest(AssetBundleLoadRequest bundle, Func<Loading<T>?> load)
    {
        this.bundle = bundle;
        GameApp.StartCoroutine(Run(load));
    }

    public bool IsDone { get; private set; }

    public float Progress => IsDone ? 1 : (bundle.Progress + (asset?.Progress ?? 0)) / 2;

    /// <summary>Null while the asset is loading and if there is no such asset.</summary>
    public T? Asset => asset?.Result;

    private IEnumerator<Wait> Run(Func<Loading<T>?> load)
    {
        if (!bundle.IsDone)
            yield return Wait.For(bundle);
        asset = load();
        if (asset is { IsDone: false })
            yield return Wait.For(asset);
        IsDone = true;
    }
}
