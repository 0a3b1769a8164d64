using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>What it costs to cast a skill, as a row of the points that a hero gathers in battle. A passive skill shows nothing.</summary>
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
