namespace Hufu.Battle;

/// <summary>Only carries a whole number, which the formulas of skills read by its tag.</summary>
internal sealed class SkillBuffData : HeroSkillBuff
{
    protected override void OnBegin(LegionControllerBase legion) => Value = (int)Value;
}
