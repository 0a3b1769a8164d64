using System.Numerics;
using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.World;

namespace Hufu.Pages.GuildWars;

/// <summary>The icon of a city on the map where a guild plans its wars.</summary>
public sealed class GuildDeclarCityIcon : Component
{
    private const float PaleAlpha = 0.55f;

    private static readonly Color gray = Color.Parse("7E7E7E");

    public CitySign Sign;

    /// <summary>Shown if the city doesn't have enough soldiers or provisions for a war.</summary>
    public Node Res;

    /// <summary>Shown if the city can't send an army because it is already in a war.</summary>
    public Node Soldier;

    public void Place(int id, LocalCityData city)
    {
        Sign.Show(id, city);
        Node.LocalPosition = Sign.Node.LocalPosition;
        Sign.Node.LocalPosition = Vector3.Zero;
    }

    /// <summary>Adapts the icon's size to the zoom of the map. When the map grows, the icon grows too, but less.</summary>
    public void FitZoom(float zoom)
    {
        Node.LocalScale = new Vector3(MathF.Pow(zoom, -0.5f));
        Sign.UpdateCityLabelSize(zoom);
    }

    public void Show(Color? tint, bool isAtWar = false, bool isCommitted = false, bool isShort = false, bool isPale = false)
    {
        Node.Get<Widget>()!.Alpha = isPale ? PaleAlpha : 1;
        Sign.Icon.Color = tint ?? gray;
        Sign.Mark.Active = isAtWar;
        Soldier.Active = isCommitted;
        Res.Active = isShort;
    }
}
