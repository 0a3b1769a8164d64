using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;

namespace Hufu.Pages.Debug;

/// <summary>
/// Tests which kinds of references keep a texture in memory when unused assets are released. The window's first line shows how many textures are
/// still in memory.
/// </summary>
[Harness("memory", "what keeps a texture in memory")]
public sealed class AssetLoad : WindowHarness
{
    private const int LargeSide = 4096;
    private const string Asset = "Asset";

    private static readonly AssetObjHolder sAssetHolder = new();

    private readonly List<WeakReference<Texture>> seen = [];
    private readonly List<Texture> mTextures = [];
    private AssetObj? assetObj;
    private Texture? mNewTexture;
    private AssetObjHolder? mAssetHolder;

    protected override void OnStart()
    {
        assetObj = new Node("AssetObj").Add<AssetObj>();
        assetObj.tex = Note(Make("of the object", 512));
    }

    protected override void Write(DebugWindow window)
    {
        seen.RemoveAll(static texture => !texture.TryGetTarget(out _));
        window.Text($"{seen.Count} textures, {MemoryStrategy.CurrentMemory} MB, process {MemoryStrategy.NativeUsedMemory} MB");
        foreach (var (label, act) in Buttons())
        {
            if (window.Button(label))
                act();
        }
    }

    private static Texture Make(string name, int side) => new(side, side, new byte[side * side * 4]) { Name = name };

    private IEnumerable<(string Label, Action Act)> Buttons() =>
    [
        ("load temp", () => Load("Character2d/Infantry/sprite0")),
        ("new asset", () => mNewTexture = Note(Make("new", LargeSide))),
        ("release new asset", () => mNewTexture = null),
        ("load", () => Keep(Load("Character2d/Archer/sprite0"))),
        ("load2", () => Keep(Load("Character2d/Cavalry/sprite0"))),
        ("unload", mTextures.Clear),
        ("unload obj", () => assetObj.Alive()?.Node.DestroyNow()),
        ("remove ref", () => assetObj = null),
        ("gc", GC.Collect),
        ("unload unused assets", static () => GameApp.StartCoroutine(MemoryStrategy.ReleaseMemory())),
        ("assign asset", () => mAssetHolder = assetObj == null ? mAssetHolder : new AssetObjHolder { tex = assetObj.tex }),
        ("unassign asset", () => mAssetHolder = null),
        ("unassign asset 2", () => mAssetHolder?.tex = null),
        ("assign static asset", () => sAssetHolder.tex = assetObj?.tex ?? sAssetHolder.tex),
        ("unassign static asset", static () => sAssetHolder.tex = null),
        ("assign asset to obj", AssignToObject),
        ("unassign asset to obj", static () => FindAsset()?.DestroyNow()),
        ("assign static asset 2", () => AssetMgr.Instance.setTexture(assetObj?.tex)),
        ("unassign static asset 2", static () => AssetMgr.Instance.removeAll()),
        ("assign static asset 3", () => AssetMgr2.Instance.setTexture(assetObj?.tex)),
        ("unassign static asset 3", static () => AssetMgr2.Instance.removeAll()),
        ("assign static asset 4", () => AssetMgr2.Instance.setTexture2(Note(Make("listed", LargeSide)))),
        ("unassign static asset 4", static () => AssetMgr2.Instance.removeAll2()),
        ("Load Scene", static () => DynamicSceneLoader.LoadScene("TestAssetLoad2", additive: false)),
    ];

    private static Node? FindAsset() => Scenes.Loaded.SelectMany(static scene => scene.Roots).FirstOrDefault(static root => root.Name == Asset);

    private void AssignToObject()
    {
        if (assetObj != null)
            new Node(Asset).Add<AssetObj2>().setTexture(assetObj.tex);
    }

    private Texture? Load(string path) => ResourceManager.getTexture(path) is { } texture ? Note(texture) : null;

    private void Keep(Texture? texture)
    {
        if (texture == null)
            return;
        mTextures.Add(texture);
        Log.Info($"add texture in, totoal {mTextures.Count}");
    }

    private Texture Note(Texture texture)
    {
        if (!seen.Exists(known => known.TryGetTarget(out var other) && other == texture))
            seen.Add(new WeakReference<Texture>(texture));
        return texture;
    }

    /// <summary>Holds a reference to a texture, so that the texture stays in memory.</summary>
    public sealed class AssetObjHolder
    {
        public Texture? tex;
    }
}
