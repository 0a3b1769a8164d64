using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Levels;

/// <summary>Loads scenes from the asset bundles that are named after them. The bundles are unloaded together with the level.</summary>
public static class DynamicSceneLoader
{
    private static readonly List<string> bundles = [];

    public static void LoadScene(string name, bool additive)
    {
        AssetBundleManager.LoadLevel(BundleOf(name), name, additive);
        bundles.Add(BundleOf(name));
    }

    public static void LoadSceneAsync(string name, bool additive, Action? done = null)
    {
        CoroutineManager.Instance.StartTask(Load());

        IEnumerator<Wait> Load()
        {
            yield return Wait.For(AssetBundleManager.LoadLevelAsync(BundleOf(name), name, additive));
            bundles.Add(BundleOf(name));
            done?.Invoke();
        }
    }

    public static IEnumerator<Wait> UnloadSceneAsync(string name)
    {
        yield return Wait.For(Scenes.UnloadAsync(name));
        bundles.Remove(BundleOf(name));
        AssetBundleManager.UnloadAssetBundle(BundleOf(name));
    }

    /// <summary>Unloads the bundles of all scenes that were loaded for the current level.</summary>
    public static void UnloadScenes()
    {
        foreach (var bundle in bundles)
            AssetBundleManager.UnloadAssetBundle(bundle);
        bundles.Clear();
    }

    private static string BundleOf(string scene) => scene.ToLowerInvariant();
}
