using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Answers the engine from the bundles in use.</summary>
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

    /// <summary>A resource by its path, or the head of a person by its bare name.</summary>
    public Texture? FindPicture(string name) => name.Contains('/')
        ? ResourceManager.getTexture(name)
        : AssetBundleManager.LoadAsset<Texture>(Const.AssetBundles.AB_HERO_ICON_NAME, $"Assets/UI/CharacterIcon/{name}.png");

    public Model? FindModel(string name) => ResourceManager.getResource<Model>(name);

    /// <summary>Pieces of music have bundles of their own.</summary>
    public Loading<Sound>? FindSound(string name)
    {
        var path = $"Sounds/{name}";
        var piece = "music_" + name.ToLowerInvariant();
        var bundleName = AssetBundleManager.HasAssetBundle(piece) ? piece : AssetBundleManager.FindBundleOf(path);
        AssetBundleManager.LoadAssetBundle(bundleName);
        return AssetBundleManager.GetRawAssetBundle(bundleName) is { } bundle && bundle.Has(path) ? bundle.LoadAsync<Sound>(path) : null;
    }
}
