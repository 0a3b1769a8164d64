using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Loads whatever the game shows or plays by its path, like "UI_Prop/coin". Pictures of people and their icons stay at hand as long
/// as the scene does.
/// </summary>
public sealed partial class ResourceManager : GoSingleton2<ResourceManager>
{
    private readonly Dictionary<string, Texture> pictures = [];

    /// <summary>The asset of that path, or null when there is none.</summary>
    public static T? getResource<T>(string path)
        where T : class => AssetBundleManager.LoadAsset<T>(AssetBundleManager.FindBundleOf(path), path);

    public static AssetBundleLoadAssetRequest<T> getResourceAsync<T>(string path)
        where T : class => AssetBundleManager.LoadAssetAsync<T>(AssetBundleManager.FindBundleOf(path), path);

    public static Texture? getTexture(string path) => getResource<Texture>(path);

    private static Texture? LoadOr(string path, string substitute) => getTexture(path) ?? getTexture(substitute);

    /// <summary>Loads a picture that many places of a scene show. What could not be loaded is tried again next time.</summary>
    private static Texture? Keep(string bundle, string path)
    {
        var pictures = Instance.pictures;
        if (!pictures.TryGetValue(path, out var picture) && AssetBundleManager.LoadAsset<Texture>(bundle, path) is { } loaded)
            pictures.Add(path, picture = loaded);
        picture?.MayComeLate = false;
        return picture;
    }

    /// <summary>As <see cref="Keep"/>, but it is unpacked beside the game, once it is seen.</summary>
    private static void KeepAsync(string bundle, string path, Action<Texture?> done)
    {
        var picture = Keep(bundle, path);
        picture?.MayComeLate = true;
        done(picture);
    }
}
