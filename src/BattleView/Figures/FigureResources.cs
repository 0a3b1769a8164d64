using System.Numerics;
using System.Text.Json;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>
/// The resources that all figures of a kind share: sprite sheets, materials, clip lists and baked meshes. Each is created only once and is released
/// together with the scene.
/// </summary>
public sealed class FigureResources : GoSingleton2<FigureResources>
{
    private const string Folder = "Character2d/";
    private const string EnemyDress = Folder + "ColorMap";

    private readonly Dictionary<string, Material> materials = [];
    private readonly Dictionary<string, SpriteCharacterAnimationData> characters = [];
    private readonly Dictionary<string, VertexAnimListData> clipLists = [];
    private readonly Dictionary<string, VertexAnimMeshData> meshes = [];
    private readonly HeroBodies bodies = new();
    private Texture? enemyDress;
    private EnemyColors? enemyColors;

    /// <summary>The enemy's colors for figures that are models instead of sprites.</summary>
    internal EnemyColors EnemyColors => enemyColors ??= new EnemyColors(EnemyMap);

    private Texture EnemyMap => enemyDress ?? ResourceManager.getTexture(EnemyDress)!;

    /// <summary>
    /// Returns the key of a shared material. Both sides use the same shadows. Dead fighters need a material for each side, because a dead enemy would
    /// otherwise get the player's colors.
    /// </summary>
    public static string getSpriteMaterialResourceIdentity(string character, string sprite, Soldier2dMatType kind, Soldier2dTeamType team) =>
        kind == Soldier2dMatType.SHADOW ? $"{character}#{sprite}#{kind}" : $"{character}#{sprite}#{kind}#{team}";

    public static string character2dShader(Soldier2dMatType kind, Soldier2dTeamType team)
    {
        if (kind == Soldier2dMatType.SHADOW)
            return "Custom/Character2dShadow";
        var look = kind switch
        {
            Soldier2dMatType.DEAD => "Dead",
            Soldier2dMatType.WORLD => "World",
            _ => "",
        };
        var side = team == Soldier2dTeamType.ENEMY ? "Enemy" : "";
        return $"Custom/Character2d{look}{side}";
    }

    /// <summary>
    /// Sets the colors of the enemy's soldiers. Some leaders have colors of their own, which are found by the ID of the leader's painting. Call this
    /// before the first enemy is shown.
    /// </summary>
    public void DressEnemies(int leader) => enemyDress = ResourceManager.getTexture($"{EnemyDress}{leader}");

    public Material createSpriteCharacterMaterial(string character, string sprite, Texture texture, Soldier2dMatType kind, Soldier2dTeamType team)
    {
        var identity = getSpriteMaterialResourceIdentity(character, sprite, kind, team);
        if (materials.TryGetValue(identity, out var known))
            return known;
        var material = materials[identity] = new Material(character2dShader(kind, team));
        if (kind == Soldier2dMatType.DEAD)
            material.Queue--;
        if (team == Soldier2dTeamType.ENEMY)
            material.Set("_ColorMapTex", EnemyMap);
        material.Set("_Sprite", texture);
        return material;
    }

    /// <summary>Returns the model of a hero without waiting, from the name of the body and the ID of the painting.</summary>
    public Model HeroModel(string body, int paintId) => HeroModel(
        ResourceManager.getResource<Model>(Const.ResourcePath.CHARACTER + body)!, ResourceManager.getResource<Model>(ResourceManager.getHeroHeadPath(paintId))!);

    /// <summary>Returns the pictures of a kind of figure. They are loaded in the background, and the returned object is empty until then.</summary>
    public SpriteCharacterAnimationData getSpriteCharacterAnimationData(string name, bool isBattle)
    {
        if (characters.TryGetValue(name, out var data))
            return data;
        characters[name] = data = new SpriteCharacterAnimationData();
        StartTask(Load(name, isBattle, data));
        return data;
    }

    public VertexAnimListData getSpriteCharacterAnimationListData(string name) =>
        clipLists.GetValueOrDefault(name) ?? getAnimationListData(name, ResourceManager.getResource<string>($"{Folder}{name}/animlist") ?? "");

    public VertexAnimListData getAnimationListData(string name, string text)
    {
        if (!clipLists.TryGetValue(name, out var list))
            (clipLists[name] = list = new VertexAnimListData()).LoadAnimListData(text);
        return list;
    }

    /// <summary>Returns a baked mesh. The first caller determines its scale.</summary>
    public VertexAnimMeshData getVertexAnimMeshData(string name, byte[] bytes, float scale)
    {
        if (meshes.TryGetValue(name, out var mesh))
            return mesh;
        mesh = VertexAnimMeshData.LoadAnimMeshData(bytes, name);
        mesh.Scale(scale);
        return meshes[name] = mesh;
    }

    internal Model HeroModel(Model body, Model head) => bodies.With(body, head);

    /// <summary>Returns the sprite sheets of a kind of figure, as far as their list can be read.</summary>
    private static List<(string Texture, string Config)> getSpriteCharacterSpriteData(string name)
    {
        var sheets = new List<(string, string)>();
        try
        {
            using var list = JsonDocument.Parse(ResourceManager.getResource<string>($"{Folder}{name}/config") ?? "");
            foreach (var sheet in list.RootElement.GetProperty("sprites").EnumerateArray())
                sheets.Add((sheet.GetProperty("texture").ToString(), sheet.GetProperty("config").ToString()));
        }
        catch (Exception fault) when (SpriteCharacterAnimationData.IsUnreadable(fault))
        {
            Log.Warning($"The sheets of '{name}' can't be read: {fault.Message}");
        }

        return sheets;
    }

    private IEnumerator<Wait> Load(string name, bool isBattle, SpriteCharacterAnimationData data)
    {
        foreach (var (textureName, config) in getSpriteCharacterSpriteData(name))
        {
            var picture = ResourceManager.getResourceAsync<Texture>($"{Folder}{name}/{textureName}");
            yield return Wait.For(picture);
            if (picture.Asset is not { } texture)
                continue;
            var description = ResourceManager.getResource<string>($"{Folder}{name}/{config}") ?? "";
            var looks = LooksOf(name, config, texture, isBattle);
            var complaints = new List<string>();
            var reading = Task.Run(() => SpriteCharacterAnimationData.loadFrames(description, looks, complaints.Add));
            var isRead = false;
            Background.Start(() => reading, _ => isRead = true);
            texture.Prepare();
            yield return Wait.Until(() => isRead);
            reading.Result.ForEach(data.addFrameData);
            complaints.ForEach(static complaint => Log.Warning(complaint));
        }

        data.IsLoaded = true;
    }

    private SheetLooks LooksOf(string name, string sheet, Texture texture, bool isBattle)
    {
        var (living, dead) = isBattle ? (Soldier2dMatType.NORMAL, Soldier2dMatType.DEAD) : (Soldier2dMatType.WORLD, Soldier2dMatType.WORLD);
        return new SheetLooks(
            new Vector2(texture.Width, texture.Height),
            Look(living, Soldier2dTeamType.PLAYER),
            Look(living, Soldier2dTeamType.ENEMY),
            Look(dead, Soldier2dTeamType.PLAYER),
            Look(dead, Soldier2dTeamType.ENEMY),
            Look(Soldier2dMatType.SHADOW, Soldier2dTeamType.PLAYER));

        Material Look(Soldier2dMatType kind, Soldier2dTeamType team) => createSpriteCharacterMaterial(name, sheet, texture, kind, team);
    }
}
