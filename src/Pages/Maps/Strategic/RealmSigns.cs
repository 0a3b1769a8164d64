using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Maps;

/// <summary>
/// The territories, cities and wars on the strategic map. The player can switch between two kinds of signs for the cities: one with their names, and
/// one that shows which country holds them.
/// </summary>
public sealed class RealmSigns : Component
{
    private const int CitiesPerFrame = 20;
    private const float ForceMapAlpha = 0.5f;

    public WorldMapForce ForceMap;
    public MapWars Wars;
    public Node CityNameRoot;
    public Node CityForceRoot;
    public CitySign CityNameTemplate;
    public ForceSign CityForceTemplate;

    private readonly Dictionary<int, (CitySign Name, ForceSign Force)> signs = [];
    private float zoom = 1;

    /// <summary>Whether the player is choosing a new city for their camp.</summary>
    public bool IsMoveToCity { get; set; }

    public CitySign? Find(int city) => signs.GetValueOrDefault(city).Name;

    /// <summary>Creates the signs of the cities. The work is spread over several frames, so that the game doesn't freeze.</summary>
    public IEnumerator<Wait> Create()
    {
        foreach (var (place, id) in WorldData.Instance.Cities.Keys.ToList().Index())
        {
            ShowCity(id, WorldData.Instance.Cities[id]);
            if (place % CitiesPerFrame == 0)
                yield return Wait.Frame;
        }
    }

    public void Refresh()
    {
        Wars.Show(CitySign.PlaceOf);
        ForceMap.Init();
        foreach (var (id, city) in WorldData.Instance.Cities)
        {
            ShowCity(id, city);
            if (city is { Force: > 0, BaseCityData: { } row })
                ForceMap.SetColor(row.WorldMapForceColorIdx, CitySign.TintOf(city.Force, IsMoveToCity).WithAlpha(ForceMapAlpha));
        }

        ForceMap.Apply();
        UpdateCitySpriteSize(zoom);
    }

    public void ShowLayer(MapShowType type)
    {
        CityForceRoot.Active = type == MapShowType.FORCE;
        CityNameRoot.Active = type != MapShowType.FORCE;
    }

    /// <summary>Adapts the size of the signs when the map is scaled. The signs grow more slowly than the map.</summary>
    public void UpdateCitySpriteSize(float scale)
    {
        zoom = scale;
        var size = new Vector3(MathF.Pow(scale, -0.25f));
        foreach (var (name, force) in signs.Values)
        {
            name.Node.LocalScale = force.Node.LocalScale = size;
            name.UpdateCityLabelSize(scale);
        }
    }

    protected override void OnLateUpdate()
    {
        if (!CityNameRoot.Active)
            return;
        NameCover.Measure(Node.GetInParents<MenuPanel>());
        foreach (var (name, _) in signs.Values)
            name.FitName();
    }

    private static TSign Make<TSign>(TSign template, Node root, int city)
        where TSign : Component
    {
        var made = template.Node.Clone(root);
        made.Active = true;
        Events.Of(made).Click.Set(() => MenuManager.Instance.showPage(Const.Menu.PAGE_CITY_DETAIL, new MenuHelper.DataWrapper<int>(city)));
        return made.Get<TSign>()!;
    }

    private void ShowCity(int id, LocalCityData city)
    {
        if (CitySign.PlaceOf(id) is not { } place)
            return;
        if (!signs.TryGetValue(id, out var pair))
            signs[id] = pair = (Make(CityNameTemplate, CityNameRoot, id), Make(CityForceTemplate, CityForceRoot, id));
        var (name, force) = pair;
        var tint = CitySign.TintOf(city.Force, IsMoveToCity);
        var isCamp = id == Player.CampCityId;
        name.Show(id, city);
        name.Icon.Color = tint;
        name.Kuang.Active = isCamp && IsMoveToCity;
        name.Mark.Active = Wars.IsBesieged(id);
        if (isCamp)
            name.Name.Text = Verdict.Good + name.Name.Text;
        force.Node.LocalPosition = place;
        force.Show(id, city.Force, tint);
    }
}
