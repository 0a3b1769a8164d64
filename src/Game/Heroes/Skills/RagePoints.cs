using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>Shows the cost of a skill as a row of rage points, which heroes collect in battle. Hidden for passive skills.</summary>
public sealed class RagePoints : Component
{
    private const int RagePerPoint = 25;

    public Grid CostRoot;
    public Sprite CostTemplate;

    private readonly List<Sprite> points = [];

    public void Show(HeroSkillSkillData? skill)
    {
        Node.Active = skill is { IsPassive: false };
        points.ShowCopies(Math.Max(0, skill?.CastCost ?? 0) / RagePerPoint, CostTemplate, CostRoot);
    }
}
