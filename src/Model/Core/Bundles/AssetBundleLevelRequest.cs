using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Loads a scene, including its bundle, in the background. The request also ends if there is no such scene.</summary>
public sealed class AssetBundleLevelRequest : IWaitable
{
    private readonly AssetBundleLoadRequest bundle;

    internal AssetBundleLevelRequest(AssetBundleLoadRequest bundle, string sceneName, bool additive)
    {
        this.bundle = bundle;
        GameApp.StartCoroutine(Run(sceneName, additive));
    }

    public bool IsDone { get; private set; }

    public float Progress => IsDone ? 1 : bundle.Progress / 2;

    private IEnumerator<Wait> Run(string sceneName, bool additive)
    {
        yield return Wait.For(bundle);
        yield return Wait.For(Scenes.LoadAsync(sceneName, additive));
        IsDone = true;
    }
}
