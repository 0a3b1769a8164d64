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
    private const float FigureHeight = 13;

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

    /// <summary>The room of the player's figure, if it stands here.</summary>
    public Rect FigureArea(float zoom) => Rect.Around(Place(zoom) + new Vector2(0, FigureHeight), new Vector2(FigureHeight * 2));

    /// <summary>Writes the name below the seal, or else above it, and takes that room; without room there is none.</summary>
    public void PlaceName(List<Rect> taken, float zoom)
    {
        foreach (var height in (ReadOnlySpan<float>)[-NameDistance, NameDistance])
        {
            room = Rect.Around(Place(zoom) + new Vector2(0, height), new Vector2(CityName.PrintedWidth, CityName.FontSize));
            CityName.Node.Active = !taken.Exists(room.Overlaps);
            if (!CityName.Node.Active)
                continue;
            CityName.Node.LocalPosition = new Vector3(0, height, 0);
            taken.Add(room);
            return;
        }
    }

    /// <summary>At the edge of the window a name is seen whole or not at all.</summary>
    /// <param name="window">The part of the map that is seen.</param>
    public void FitName(Rect window) => CityName.Alpha = window.Union(room) == window ? 1 : 0;

    private Vector2 Place(float zoom) => new Vector2(Node.LocalPosition.X, Node.LocalPosition.Y) * zoom;
}
