using System.Globalization;
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.City;

/// <summary>The town itself: all that stands still, the places of its buildings, and those who go about in it.</summary>
public sealed class CityEntity : Component
{
    private const string Bundle = "towns";
    private const string Movers = "Town/Movers/";

    /// <summary>In the order of their kinds.</summary>
    public CityBuilding[] Buildings;

    /// <summary>The name of its plan.</summary>
    public string Plan { get; set; } = "";

    public bool IsLoaded { get; private set; }

    protected override void OnWake() => StartTask(Load());

    protected override void OnDestroy() => AssetBundleManager.UnloadAssetBundle(Bundle);

    private IEnumerator<Wait> Load()
    {
        yield return Wait.For(AssetBundleManager.LoadAssetBundleAsync(Bundle));
        var names = AssetBundleManager.GetAssetBundleAssetNames(Bundle).Order(StringComparer.Ordinal).ToList();
        var (blocks, movers) = (Begin($"Town/{Plan}/Still/"), Begin(Movers));
        yield return Wait.Until(() => blocks.Concat(movers).All(static model => model.Request.IsDone));
        foreach (var block in blocks)
            block.Request.Asset!.Place(Node).Get<MeshRenderer>()!.Material = Material.Still;

        var life = Node.Add<TownLife>();
        foreach (var line in AssetBundleManager.LoadAsset<string>(Bundle, $"Town/{Plan}/life.txt")!.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            // What it is, which one or how many, and x, y and z of each of its places.
            var words = line.Split(' ');
            var places = words.Skip(2).Select(static word => float.Parse(word, CultureInfo.InvariantCulture)).Chunk(3).Select(static at => new Vector3(at)).ToArray();
            var models = movers.Where(model => model.Name.StartsWith(Movers + words[0], StringComparison.OrdinalIgnoreCase)).Select(static model => model.Request.Asset!).ToArray();
            if (words[0] == "button")
                Buildings[(int)Enum.Parse<CityBuildingType>(words[1])].Node.Position = places[0];
            else if (words[0] == "wheel")
                life.AddWheel(models[0], places[0]);
            else
                life.AddTravellers(models, int.Parse(words[1], CultureInfo.InvariantCulture), places, isOnFoot: words[0] == "walk");
        }

        IsLoaded = true;

        List<(string Name, AssetBundleLoadAssetRequest<Model> Request)> Begin(string folder) =>
            [.. names.Where(name => name.StartsWith(folder, StringComparison.OrdinalIgnoreCase)).Select(name => (name, AssetBundleManager.LoadAssetAsync<Model>(Bundle, name)))];
    }
}
