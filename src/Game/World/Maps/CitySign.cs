using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.World;

/// <summary>A city on a strategic map: its sign in the color of its holder, and its name.</summary>
public sealed class CitySign : Component
{
    private const float CapitalScale = 1.35f;
    private const float CaptionAside = 27;

    /// <summary>The size of the letters, and how much finer they are drawn on a map that is zoomed in.</summary>
    private const float FontSize = 16;
    private const float Fineness = 2;

    private static readonly Color foreign = Color.Parse("B0B0B0");

    public Node Badge;
    public Sprite Icon;

    /// <summary>The frame around the player's camp.</summary>
    public Node Kuang;

    /// <summary>The city is besieged.</summary>
    public Node Mark;

    public Node Caption;
    public Label Name;

    /// <summary>The cities, with commas, that have a neighbour so close below them that their names stand above.</summary>
    public string NamesAbove { get; set; } = "";

    /// <summary>Those that have one above them too: their names stand to the right.</summary>
    public string NamesBeside { get; set; } = "";

    public int CityId { get; private set; }

    public static string SpriteOf(int id, LocalCityData city) => ForceLook.IsCapital(city.Force, id) ? "WorldMap_CapitalSmall" : "WorldMap_CitySmall";

    /// <summary>While the player looks for a place for his camp, what is not of his country is grey.</summary>
    public static Color TintOf(int force, bool isMoveToCity) => isMoveToCity && force != Player.ForceId ? foreign : ForceLook.Tint(force);

    /// <summary>Null for a city that no road leads to.</summary>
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

    /// <summary>The name fades beside the buttons that lie over the map, so that it is never read by half.</summary>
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
