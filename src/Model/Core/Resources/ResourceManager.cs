using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Loads pictures, sounds, models and other resources by path, for example "UI_Prop/coin". Paintings and icons of characters stay cached until the
/// scene ends.
/// </summary>
public sealed partial class ResourceManager : GoSingleton2<ResourceManager>
{
    private readonly Dictionary<string, Texture> pictures = [];

    /// <summary>Returns the resource with this path, or null if there is none.</summary>
    public static T? getResource<T>(string path)
        where T : class => AssetBundleManager.LoadAsset<T>(AssetBundleManager.FindBundleOf(path), path);

    public static AssetBundleLoadAssetRequest<T> getResourceAsync<T>(string path)
        where T : class => AssetBundleManager.LoadAssetAsync<T>(AssetBundleManager.FindBundleOf(path), path);

    public static Texture? getTexture(string path) => getResource<Texture>(path);

    private static Texture? LoadOr(string path, string substitute) => getTexture(path) ?? getTexture(substitute);

    /// <summary>Loads and caches a picture that is shown in many places. If loading fails, the next call tries again.</summary>
    private static Texture? Keep(string bundle, string path)
    {
        var pictures = Instance.pictures;
        if (!pictures.TryGetValue(path, out var picture) && AssetBundleManager.LoadAsset<Texture>(bundle, path) is { } loaded)
            pictures.Add(path, picture = loaded);
        picture?.MayComeLate = false;
        return picture;
    }

    /// <summary>
    /// Loads and caches a picture. When the picture is first shown, it is decoded in the background. Until that is done, the picture is missing on
    /// the screen.
    /// </summary>
    private static void KeepAsync(string bundle, string path, Action<Texture?> done)
    {
        var picture = Keep(bundle, path);
        picture?.MayComeLate = true;
        done(picture);
    }
}
