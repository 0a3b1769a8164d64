using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Startup;

/// <summary>A painted hero in the login scene, with an entrance animation followed by a breathing animation.</summary>
public sealed class LoginHero2 : Component
{
    private const string DEFAULT_MODEL = "hero2";
    private const string Folder = "s_UI_CharacterPaint/";
    private const string Breath = "login_hero_breath";

    public Image Painting { get; private set; } = null!;

    /// <summary>Adds the hero of a table row to a node, whose height determines the hero's size. Returns null if the row has no hero.</summary>
    public static LoginHero2? LoadHero(LoginModelData row, Node place)
    {
        if (row.HeroName.Length == 0)
            return null;
        var hero = new Node(row.HeroName, place) { Layer = place.Layer }.Add<LoginHero2>();
        hero.Show(row, place.Get<Widget>()?.Height ?? Screen.Height);
        return hero;
    }

    /// <summary>Starts to load a hero's painting before the hero is shown.</summary>
    public static IWaitable Prepare(LoginModelData row) => AssetBundleManager.LoadAssetAsync<Texture>(AssetBundleManager.FindBundleOf(Folder), Folder + row.HeroName);

    private void Show(LoginModelData row, float height)
    {
        Painting = Node.Add<Image>();
        Painting.Texture = Find(row.HeroName) ?? Find(DEFAULT_MODEL);
        Painting.KeepAspect = KeepAspect.ByHeight;
        Painting.Height = height;
        var player = Node.Add<ClipPlayer>();
        player.Finished.Set((_, _) => player.Play(Breath));
        if (!player.Play(row.LoginAniName))
            player.Play(Breath);
    }

    private static Texture? Find(string name) => ResourceManager.getTexture(Folder + name);
}
