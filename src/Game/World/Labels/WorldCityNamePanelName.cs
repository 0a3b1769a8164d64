using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>The name plate above a city: seal of the owner, name, level and status icons. From close up it also lists the visiting heroes.</summary>
public sealed class WorldCityNamePanelName : WorldLabel
{
    /// <summary>Width of everything on the plate except the name: the seal, the level and the edges.</summary>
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

    /// <summary>
    /// A pennant that is shown for a while after the city was captured. The city can't be attacked during this time, so a lock (<see
    /// cref="Protect"/>) is shown too.
    /// </summary>
    public Node Occupy;
    public Node Protect;

    /// <summary>Shown while the player has an adventure in which they must govern this city.</summary>
    public Node AdvEffect;

    /// <summary>Shown if the player's country must take this city in the current stage of the siege event.</summary>
    public Image SiegeActStage;

    /// <summary>Parts that are only visible at the nearest camera level.</summary>
    public Node Near;

    public Node VisitObj;
    public Sprite VisitBg;
    public Grid VisitHero;
    public VisitingHero HeroTemplete;

    private readonly List<VisitingHero> visitors = [];

    /// <summary>Shows the city's name, and fits the name plate and the icons on it to the length of the name.</summary>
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

    /// <summary>Lists the heroes who can be visited in the city.</summary>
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
