using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.World;

/// <summary>A city on a strategic map: an icon in the owner's color, and the name.</summary>
public sealed class CitySign : Component
{
    private const float CapitalScale = 1.35f;
    private const float CaptionAside = 27;

    /// <summary>
    /// Font size of the city's name. When the player zooms in, the font size is multiplied by <see cref="Fineness"/>, and the name's node is scaled
    /// down by the same factor. The name then looks sharper, but covers the same part of the map.
    /// </summary>
    private const float FontSize = 16;
    private const float Fineness = 2;

    private static readonly Color foreign = Color.Parse("B0B0B0");

    public Node Badge;
    public Sprite Icon;

    /// <summary>Frame that marks the player's camp.</summary>
    public Node Kuang;

    /// <summary>Shown while the city is besieged.</summary>
    public Node Mark;

    public Node Caption;
    public Label Name;

    /// <summary>Comma-separated ids of the cities whose names are shown above the icon instead of below.</summary>
    public string NamesAbove { get; set; } = "";

    /// <summary>
    /// Comma-separated ids of the cities whose names are shown to the right of the icon, because other cities are close above and below.
    /// </summary>
    public string NamesBeside { get; set; } = "";

    public int CityId { get; private set; }

    public static string SpriteOf(int id, LocalCityData city) => ForceLook.IsCapital(city.Force, id) ? "WorldMap_CapitalSmall" : "WorldMap_CitySmall";

    /// <summary>Returns the color of a country's cities.</summary>
    /// <param name="isMoveToCity">Whether the player is choosing a new place for the camp. Cities of other countries are grey then.</param>
    public static Color TintOf(int force, bool isMoveToCity) => isMoveToCity && force != Player.ForceId ? foreign : ForceLook.Tint(force);

    /// <summary>Returns the city's position on the map; null if the city doesn't exist or no world is loaded.</summary>
    public static Vector3? PlaceOf(int id) => WorldPathManager.PlaceOfCity(id) is { } place ? MapProjection.GetPositionWithinEdges(place) : null;

    public void Show(int id, LocalCityData city)
    {
        var scale = ForceLook.IsCapital(city.Force, id) ? CapitalScale : 1;
        CityId = id;
        Icon.SpriteName = SpriteOf(id, city);
        Name.Text = Util.CityName(id);
        Badge.LocalScale = new Vector3(scale);
        Caption.LocalPosition = WayToName(id, CaptionAside * scale);
        Node.LocalPosition = PlaceOf(id) ?? Node.LocalPosition;
    }

    private Vector3 WayToName(int id, float aside)
    {
        if (IsOneOf(NamesBeside))
            return Vector3.UnitX * (aside + Name.PrintedWidth * Name.Node.LocalScale.X * Caption.LocalScale.X / 2);
        return Vector3.UnitY * (IsOneOf(NamesAbove) ? aside : -aside);

        bool IsOneOf(string cities) => cities.Split(',').Contains($"{id}");
    }

    /// <summary>Fades the name out near buttons on top of the map, so that no button covers half of it.</summary>
    public void FitName()
    {
        var place = Name.Node.World;
        var size = new Vector2(Name.PrintedWidth, Name.FontSize) * place.M11;
        Name.Alpha = NameCover.Visibility(Rect.Around(place.Translation.AsVector2(), size));
    }

    public void UpdateCityLabelSize(float zoom)
    {
        var fineness = zoom > MapView.SCALE_CHANGE_SPRITE ? Fineness : 1;
        var factor = FontSize * fineness / Name.FontSize;
        if (factor == 1)
            return;
        Name.FontSize = FontSize * fineness;
        Name.Size *= factor;
        Name.Outline *= factor;
        Name.Node.LocalScale = new Vector3(1 / fineness);
    }
}
