using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.World;

namespace Hufu.Pages.Main;

/// <summary>A city on the small map: the seal of its holder, its name, the player's home, and whether it is under attack.</summary>
public sealed class MiniMapCity : Component
{
    private const float NameDistance = 19;
    private const float Gap = 3;

    public Sprite CityIcon;
    public Label CityName;
    public Node CampCityIcon;
    public Node Mark;

    /// <summary>Of its name, on the map.</summary>
    private Rect room;

    public void Show(int id, LocalCityData city)
    {
        CityIcon.SpriteName = ForceLook.Seal(city.Force);
        CityName.Text = Util.CityName(id);
        CampCityIcon.Active = id == Player.CampCityId;
    }

    /// <summary>The room of its seal on a map of this zoom.</summary>
    public Rect SealArea(float zoom) => Rect.Around(Place(zoom), CityIcon.Size);

    /// <summary>Writes the name below the seal, or else above or beside it, and takes that room; without room there is none.</summary>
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

    /// <summary>At the edge of the window a name is seen whole or not at all.</summary>
    /// <param name="window">The part of the map that is seen.</param>
    public void FitName(Rect window) => CityName.Alpha = window.Union(room) == window ? 1 : 0;

    private Vector2 Place(float zoom) => new Vector2(Node.LocalPosition.X, Node.LocalPosition.Y) * zoom;
}
