using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>The plate over a city: seal of who holds it, name, level, marks of what goes on there, and from near by the heroes who visit it.</summary>
public sealed class WorldCityNamePanelName : WorldLabel
{
    /// <summary>Fixed room beside the name: seal, level and the edges.</summary>
    private const float Beside = 142;

    private const float HeroPitch = 28;
    private const float VisitMargin = 16;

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

    /// <summary>An adventure waits here for a governor.</summary>
    public Node AdvEffect;

    /// <summary>The city is the target of the present stage of the siege event.</summary>
    public Image SiegeActStage;

    /// <summary>What is only seen from the nearest level.</summary>
    public Node Near;

    public Node VisitObj;
    public Sprite VisitBg;
    public Grid VisitHero;
    public VisitingHero HeroTemplete;

    private readonly List<VisitingHero> visitors = [];

    /// <summary>Writes what stays the same.</summary>
    public void ShowCity(WorldCityCityData row)
    {
        CityName.Text = Util._T(row.LocName);
        var width = CityName.PrintedWidth + Beside;
        Background.Width = width;
        Node.Get<HitArea>()!.Size = Room = new Vector2(width, Background.Height);
        ForceBackground.Node.LocalPosition = new Vector3(-width / 2 + 28, 0, 0);
        CityName.Node.LocalPosition = new Vector3(-17, 0, 0);
        CityLevel.Node.LocalPosition = new Vector3(width / 2 - 42, 0, 0);
        CampCityIcon.LocalPosition = new Vector3(width / 2 + 4, 20, 0);
        AdvEffect.LocalPosition = new Vector3(-width / 2 - 34, 0, 0);
        VisitObj.LocalPosition = new Vector3(width / 2 + VisitMargin + VisitBg.Width / 2, Background.Height / 2, 0);
    }

    public void ShowState(LocalCityData city, bool isCamp, bool isTarget)
    {
        ForceBackground.SpriteName = ForceLook.Seal(city.Force);
        CityLevel.Text = Wording.Level(city.Level);
        CampCityIcon.Active = isCamp;
        CityAttackMark.Active = isTarget;
        Occupy.Active = city.NowState != 0;
        Protect.Active = city.NowState is not (0 or 1);
    }

    /// <summary>Lists those of the city's heroes who can be met.</summary>
    public void ShowVisitors(LocalCityData city)
    {
        var heroes = city.Heroes.Select(static id => HeroHeroTable.Instance.findByClass(id)).OfType<HeroHeroData>().Where(static hero => hero.Use).ToList();
        visitors.ShowCopies(heroes, HeroTemplete, VisitHero, static (visitor, hero) => visitor.Show(hero));
        VisitObj.Active = heroes.Count > 0;
        VisitBg.Height = heroes.Count * HeroPitch + VisitMargin;
    }

    internal override void Place(LabelView view, ReadOnlySpan<WorldLabel> betters)
    {
        Near.Active = view.Level == 0;
        base.Place(view, betters);
    }
}
