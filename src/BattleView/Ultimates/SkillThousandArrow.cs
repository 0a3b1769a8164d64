using System.Numerics;
using Hufu.Battle;

namespace Hufu.BattleView;

/// <summary>
/// The animation of a skill that attacks with arrows. Rows of archers shoot into the sky, and the arrows fall in the center of the screen.
/// </summary>
public sealed class SkillThousandArrow : SkillBase
{
    private const int Ranks = 4;
    private const int Files = 14;
    private const float Apart = 7;
    private const float SpeedLineFrom = 2.2f;
    private const float SpeedLineUntil = 2.6f;

    private bool showsSpeedLine;

    public override int Id => UltimateSkills.ThousandArrow;

    protected override void MakeActors()
    {
        for (var i = 0; i < Ranks * Files; i++)
            AddSoldier("Archer", "attack1", (i % Files - Files / 2f) * Apart, -(i / Files) * Apart);
    }

    protected override void Act(int shot, float seconds) => showsSpeedLine = shot == 0 && seconds is > SpeedLineFrom and <= SpeedLineUntil;

    protected override void DrawEffects()
    {
        Stage.Effects.DrawLasting("SfxThousandArrows", FirstNode.Position, Forward, 0);
        if (showsSpeedLine)
            Stage.Effects.DrawLasting("SfxSpeedLines", FirstNode.Position, Forward, 0);
    }

    protected override void ShowAftermath() => Stage.Effects.Play("SfxArrowRain", Stage.Places.GroundAt(Vector2.Zero) ?? default, Forward, isSpare: false);
}
