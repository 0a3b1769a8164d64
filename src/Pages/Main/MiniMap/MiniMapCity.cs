using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.World;

namespace Hufu.Pages.Main;

/// <summary>A city on the small map: the seal of the country that owns it, its name, and marks for the player's home and for an attack.</summary>
public sealed class MiniMapCity : Component
{
    private const float NameDistance = 19;
    private const float Gap = 3;

    public Sprite CityIcon;
    public Label CityName;
    public Node CampCityIcon;
    public Node Mark;

    /// <summary>Area of the city's name on the map.</summary>
    private Rect room;

    public void Show(int id, LocalCityData city)
    {
        CityIcon.SpriteName = ForceLook.Seal(city.Force);
        CityName.Text = Util.CityName(id);
        CampCityIcon.Active = id == Player.CampCityId;
    }

    public Rect SealArea(float zoom) => Rect.Around(Place(zoom), CityIcon.Size);

    /// <summary>
    /// Shows the name below, above or beside the seal, wherever there is space, and adds the name's area to <paramref name="taken"/>. Hides the name
    /// if there is no space.
    /// </summary>
    public void PlaceName(List<Rect> taken, float zoom)
    {
        var aside = (CityIcon.Width + CityName.PrintedWidth) / 2 + Gap;
        foreach (var place in (ReadOnlySpan<Vector2>)[new(0, -NameDistance), new(0, NameDistance), new(aside, 0), new(-aside, 0)])
        {
            room = Rect.Around(Place(zoom) + place, new Vector2(CityName.PrintedWidth, CityName.FontSize));
            CityName.Node.Active = !taken.Exists(room.Overlaps);
            if (!CityName.Node.Active)
                continue;
            CityName.Node.LocalPosition = new Vector3(place, 0);
            taken.Add(room);
            return;
        }
    }

    /// <summary>Hides the name if the edge of the window would cut it off.</summary>
    /// <param name="window">The visible part of the map.</param>
    public void FitName(Rect window) => CityName.Alpha = window.Union(room) == window ? 1 : 0;

    private Vector2 Place(float zoom) => new Vector2(Node.LocalPosition.X, Node.LocalPosition.Y) * zoom;
}
