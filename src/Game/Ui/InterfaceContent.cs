using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>Loads the files that all pages use: fonts, sprites, layout parts, animation clips and effects.</summary>
public static class InterfaceContent
{
    private static readonly (FontKind Kind, string[] Files)[] fonts =
    [
        (FontKind.Body, ["text", "korean"]),
        (FontKind.Strong, ["bold", "korean-bold"]),
        (FontKind.Title, ["title"]),
        (FontKind.Festive, ["brush"]),
    ];

    /// <summary>Loads the fonts, sprites and other shared files. Call this again after an update, because the files may have changed.</summary>
    public static void Load()
    {
        foreach (var bundle in (ReadOnlySpan<string>)["ui", "fonts", "parts", "effects"])
            AssetBundleManager.UnloadAssetBundle(bundle);
        AssetBundleManager.LoadAssetBundle("ui");
        Fonts.Clear();
        foreach (var (kind, files) in fonts)
        {
            foreach (var file in files)
                Fonts.Register(kind, () => OpenFont(file));
        }

        Atlas.Shared = AssetBundleManager.GetRawAssetBundle("ui")?.LoadAtlas("ui") ?? throw new InvalidDataException("The interface has no sprites.");
        IContent.Current = new BundledContent();
        foreach (var clip in MotionReader.Read("parts/clips.txt", Need<string>("parts", "clips.txt")))
        {
            foreach (var name in clip.Name.Split(','))
                MotionClip.Library[name] = clip;
        }

        AssetBundleManager.LoadAssetBundle("effects");
        Effects.Load(AssetBundleManager.GetAssetBundleAssetNames("effects").Select(static file => ($"effects/{file}", Need<string>("effects", file))));
    }

    /// <summary>Prepares fonts and sprites in advance, so that the first pages open faster.</summary>
    public static void Prepare()
    {
        Fonts.Prepare();
        foreach (var page in Atlas.Shared.Sprites.Values.Select(static sprite => sprite.Texture).Distinct())
            page.Prepare();
    }

    private static FileView OpenFont(string name)
    {
        AssetBundleManager.LoadAssetBundle("fonts");
        return AssetBundleManager.GetRawAssetBundle("fonts")?.View(name) ?? throw new InvalidDataException($"The content lacks the font '{name}'. Build it anew.");
    }

    private static T Need<T>(string bundle, string asset)
        where T : class =>
        AssetBundleManager.LoadAsset<T>(bundle, asset) ?? throw new InvalidDataException($"The content lacks '{asset}' of '{bundle}'. Build it anew.");
}
