using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Provides the engine with content from the game's bundles.</summary>
public sealed class BundledContent : IContent
{
    public bool Fill(Scene scene)
    {
        if (AssetBundleManager.LoadAsset<string>(scene.Name.ToLowerInvariant(), scene.Name) is not { } text)
            return false;
        LayoutBuilder.Fill(scene, LayoutParser.Parse($"scenes/{scene.Name}.scene", text));
        return true;
    }

    public string? FindPart(string kind) => AssetBundleManager.LoadAsset<string>("parts", kind + ".ui");

    public string? FindText(string key) => LocalizationManager.text(key) is var text && text != key ? text : null;

    /// <summary>Returns the picture with this path. A name without a slash is the head icon of a character.</summary>
    public Texture? FindPicture(string name) => name.Contains('/')
        ? ResourceManager.getTexture(name)
        : AssetBundleManager.LoadAsset<Texture>(Const.AssetBundles.AB_HERO_ICON_NAME, $"Assets/UI/CharacterIcon/{name}.png");

    public Model? FindModel(string name) => ResourceManager.getResource<Model>(name);

    /// <summary>
    /// Loads a sound effect or a piece of music. Returns null if there is none with this name. Each piece of music has its own bundle.
    /// </summary>
    public Loading<Sound>? FindSound(string name)
    {
        var path = $"Sounds/{name}";
        var piece = "music_" + name.ToLowerInvariant();
        var bundleName = AssetBundleManager.HasAssetBundle(piece) ? piece : AssetBundleManager.FindBundleOf(path);
        AssetBundleManager.LoadAssetBundle(bundleName);
        return AssetBundleManager.GetRawAssetBundle(bundleName) is { } bundle && bundle.Has(path) ? bundle.LoadAsync<Sound>(path) : null;
    }
}
