using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// The animation of a skill that heals the player's legions. A lady dances while petals fall. Then a lotus opens below each legion.
/// </summary>
public sealed class SkillFabulousDancing : SkillBase
{
    private const float DegreesASecond = 130;
    private const int DiaoChan = 24;

    private Node dancer;

    public override int Id => UltimateSkills.FabulousDancing;

    protected override void MakeActors() => dancer = AddHero("HeroLady", DiaoChan, "skillshifa");

    protected override void Act(int shot, float seconds) => dancer.LocalRotation = Turns.FromDegrees(new(0, seconds * DegreesASecond, 0));

    protected override void DrawEffects() => Stage.Effects.DrawLasting("SfxDance", FirstNode.Position, Forward, 0);

    protected override void ShowAftermath()
    {
        foreach (var legion in Stage.Fight!.Legions.MyLegions.Where(static legion => legion.IsAlive))
            Stage.Effects.Play("SfxDanceHeal", legion.Position, Forward, isSpare: false);
    }
}
