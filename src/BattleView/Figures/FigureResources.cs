using System.Numerics;
using System.Text.Json;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.BattleView;

/// <summary>Loads what several figures share: sprite sheets, materials, lists of clips and baked meshes. Everything is loaded only once.</summary>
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

    /// <summary>Changes the colors of heroes and other 3D models that belong to the enemy.</summary>
    internal EnemyColors EnemyColors => enemyColors ??= new EnemyColors(EnemyMap);

    private Texture EnemyMap => enemyDress ?? ResourceManager.getTexture(EnemyDress)!;

    /// <summary>Returns the key under which a material is stored. Each side has its own materials, but both share those for shadows.</summary>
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
    /// Chooses the colors of the enemy's soldiers. They depend on the enemy's leader, because some leaders have their own colors. Call this before an
    /// enemy is shown.
    /// </summary>
    /// <param name="leader">Id of the leader's portrait.</param>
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

    /// <summary>Loads the 3D model of a hero immediately.</summary>
    /// <param name="body">Name of the model for the body.</param>
    /// <param name="paintId">Id of the hero's portrait, which determines the head.</param>
    public Model HeroModel(string body, int paintId) => HeroModel(
        ResourceManager.getResource<Model>(Const.ResourcePath.CHARACTER + body)!, ResourceManager.getResource<Model>(ResourceManager.getHeroHeadPath(paintId))!);

    /// <summary>
    /// Returns the pictures for a kind of figure. If they aren't loaded yet, returns an empty object at once and fills it in the background.
    /// </summary>
    /// <param name="isBattle">True for figures in a battle, false for figures outside of battles. They are drawn with different materials. Only the
    /// first call for a kind of figure uses this value.</param>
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

    /// <summary>
    /// Returns a mesh with its recorded animations. The mesh is created on the first call with its name. Later calls return the same mesh and ignore
    /// the other parameters.
    /// </summary>
    /// <param name="bytes">Content of the mesh's file.</param>
    /// <param name="scale">Factor by which the mesh is enlarged.</param>
    public VertexAnimMeshData getVertexAnimMeshData(string name, byte[] bytes, float scale)
    {
        if (meshes.TryGetValue(name, out var mesh))
            return mesh;
        mesh = VertexAnimMeshData.LoadAnimMeshData(bytes, name);
        mesh.Scale(scale);
        return meshes[name] = mesh;
    }

    internal Model HeroModel(Model body, Model head) => bodies.With(body, head);

    /// <summary>
    /// Returns the file names of all sprite sheets for a kind of figure. If the file that lists them is damaged, some names may be missing.
    /// </summary>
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
