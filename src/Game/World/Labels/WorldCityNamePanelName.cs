using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>The plate over a city: seal of who holds it, name, level, and marks for the camp and for what can be attacked.</summary>
public sealed class WorldCityNamePanelName : Component
{
    /// <summary>Fixed room beside the name: seal, level and the edges.</summary>
    private const float Beside = 114;

    public Sprite Background;
    public Sprite ForceBackground;
    public Label CityName;
    public Label CityLevel;
    public Node CampCityIcon;
    public Node CityAttackMark;
    public Node WorldWarTip;

    /// <summary>Held by somebody against a revolt, or safe from any attack.</summary>
    public Node Occupy;
    public Node Protect;

    public float Alpha
    {
        set => Node.Get<Panel>()!.Alpha = value;
    }

    /// <summary>Writes what stays the same.</summary>
    public void ShowCity(WorldCityCityData row)
    {
        CityName.Text = Util._T(row.LocName);
        var width = CityName.PrintedWidth + Beside;
        Background.Width = width;
        Node.Get<HitArea>()!.Size = new Vector2(width, Background.Height);
        ForceBackground.Node.LocalPosition = new Vector3(-width / 2 + 28, 0, 0);
        CityName.Node.LocalPosition = new Vector3(-3, 0, 0);
        CityLevel.Node.LocalPosition = new Vector3(width / 2 - 26, 0, 0);
        CampCityIcon.LocalPosition = new Vector3(width / 2 + 4, 20, 0);
    }

    public void ShowState(LocalCityData city, bool isCamp, bool isTarget)
    {
        ForceBackground.SpriteName = $"Force{city.Force}";
        CityLevel.Text = $"{city.Level}";
        CampCityIcon.Active = isCamp;
        CityAttackMark.Active = isTarget;
        Occupy.Active = city.NowState != 0;
        Protect.Active = city.NowState > 1;
    }
}
