using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>Paintings and head icons of heroes, players, speakers and enemies. Their file names are in <see cref="PaintPaintTable"/>.</content>
public sealed partial class ResourceManager
{
    /// <summary>Name of the painting that replaces a missing one.</summary>
    private const string Stranger = "hero0";

    /// <summary>The path of each hero's painting. The paths are cached because scrolling lists of heroes need them all the time.</summary>
    private readonly Dictionary<int, string> paintPathsByClass = [];

    private static PaintPaintData? FirstPlayerPortrait => Portrait(PlayerPlayerTable.Instance.find(static _ => true)?.PaintID);

    public static string getPaintAssetPath(int paintId) => PaintPath(Portrait(paintId));

    public static string getPaintMaskAssetPath(int paintId) => MaskPath(Portrait(paintId));

    /// <summary>Returns the path of the head picture that is shown in battles. Characters without a portrait get the default one.</summary>
    public static string getHeroHeadPath(int paintId) => Const.ResourcePath.HERO_HEAD + (Portrait(paintId)?.PaintID ?? Stranger);

    public static string getHeroPaintAssetPath(int heroId) => PaintPath(OfHero(heroId));

    public static string getHeroPaintMaskAssetPath(int heroId) => MaskPath(OfHero(heroId));

    public static string getHeroClassPaintAssetPath(int classId) => PaintPath(OfClass(classId));

    public static string getHeroClassPaintMaskAssetPath(int classId) => MaskPath(OfClass(classId));

    public static string getPlayerPaintAssetPath(int playerId) => PaintPath(OfPlayer(playerId));

    public static string getPlayerPaintMaskAssetPath(int playerId) => MaskPath(OfPlayer(playerId));

    public static string getNPCPaintAssetPath(int npcId) => PaintPath(OfSpeaker(npcId));

    public static string getNPCPaintMaskAssetPath(int npcId) => MaskPath(OfSpeaker(npcId));

    public static string getEnemyPaintAssetPath(int enemyId) => PaintPath(OfEnemy(enemyId));

    public static string getEnemyPaintMaskAssetPath(int enemyId) => MaskPath(OfEnemy(enemyId));

    /// <summary>Returns the painting with this id. If there is none, returns the default painting.</summary>
    public static Texture? getHeroPaintByPaintId(int paintId) => Paint(Portrait(paintId));

    public static Texture? getHeroPaintByClass(int classId) => Paint(Portrait(ClassOrAny(classId).PaintID));

    public static void getHeroPaintByClassAsync(int classId, Action<Texture?> done)
    {
        var paths = Instance.paintPathsByClass;
        if (!paths.TryGetValue(classId, out var path))
            paths.Add(classId, path = PaintPath(Portrait(ClassOrAny(classId).PaintID)));
        KeepAsync(AssetBundleManager.FindBundleOf(path), path, done);
    }

    /// <summary>Returns the icon of a hero. All cards of the same hero have the same icon, even if their paintings differ.</summary>
    /// <param name="heroId">Id of the hero's card.</param>
    public static Texture? getHeroIconById(int heroId) => getHeroIconByClass(ClassOf(heroId));

    public static void getHeroIconById(int heroId, Action<Texture?> done) => getHeroIconByClass(ClassOf(heroId), done);

    public static Texture? getHeroIconByClass(int classId) => Icon(OfClass(classId));

    public static void getHeroIconByClass(int classId, Action<Texture?> done) => Icon(OfClass(classId), done);

    public static Texture? getHeroIconByPaintId(int paintId) => Icon(Portrait(paintId));

    public static void getHeroIconByPaintId(int paintId, Action<Texture?> done) => Icon(Portrait(paintId), done);

    public static Texture? getPlayerPaint(int playerId) => Paint(FaceOf(playerId));

    public static Texture? getPlayerIcon(int playerId) => Icon(FaceOf(playerId));

    public static void getPlayerIcon(int playerId, Action<Texture?> done) => Icon(FaceOf(playerId), done);

    public static Texture? getNPCIcon(int npcId) => Icon(OfSpeaker(npcId));

    public static void getNPCIcon(int npcId, Action<Texture?> done) => Icon(OfSpeaker(npcId), done);

    public static Texture? getEnemyIcon(int enemyId) => Icon(OfEnemy(enemyId));

    public static void getEnemyIcon(int enemyId, Action<Texture?> done) => Icon(OfEnemy(enemyId), done);

    private static int ClassOf(int heroId) => HeroHeroTable.Instance.findById(heroId)?.Class ?? -1;

    private static HeroHeroClassData ClassOrAny(int classId) =>
        HeroHeroClassTable.Instance.findById(classId) ?? HeroHeroClassTable.Instance.random();

    private static PaintPaintData? Portrait(int? paintId) => paintId is { } id ? PaintPaintTable.Instance.findById(id) : null;

    private static PaintPaintData? OfHero(int heroId) => Portrait(HeroHeroTable.Instance.findById(heroId)?.PaintID);

    private static PaintPaintData? OfClass(int classId) => Portrait(HeroHeroClassTable.Instance.findById(classId)?.PaintID);

    private static PaintPaintData? OfPlayer(int playerId) => Portrait(PlayerPlayerTable.Instance.findByID(playerId)?.PaintID);

    /// <param name="playerId">Id of the player's portrait in <see cref="PlayerPlayerTable"/>, not the player's own id.</param>
    private static PaintPaintData? FaceOf(int playerId) => OfPlayer(playerId) ?? FirstPlayerPortrait;

    private static PaintPaintData? OfSpeaker(int npcId) => Portrait(DialogNPCTable.Instance.findById(npcId)?.PaintID);

    private static PaintPaintData? OfEnemy(int enemyId) => Portrait(EnemyEnemyTable.Instance.findById(enemyId)?.PaintID);

    private static string PaintPath(PaintPaintData? portrait) =>
        portrait == null ? "" : Const.ResourcePath.CHARACTER_PAINT + portrait.PaintID;

    private static string MaskPath(PaintPaintData? portrait) =>
        portrait == null ? "" : Const.ResourcePath.CHARACTER_PAINT_MASK + portrait.PaintID;

    private static Texture? Paint(PaintPaintData? portrait)
    {
        var path = PaintPath(portrait);
        return Keep(AssetBundleManager.FindBundleOf(path), path) ?? getTexture(Const.ResourcePath.CHARACTER_PAINT + Stranger);
    }

    private static string IconPath(PaintPaintData? portrait) => $"Assets/UI/CharacterIcon/{portrait?.IconID}.png";

    private static Texture? Icon(PaintPaintData? portrait) => Keep(Const.AssetBundles.AB_HERO_ICON_NAME, IconPath(portrait));

    private static void Icon(PaintPaintData? portrait, Action<Texture?> done) =>
        KeepAsync(Const.AssetBundles.AB_HERO_ICON_NAME, IconPath(portrait), done);
}
