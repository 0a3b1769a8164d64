namespace Hufu.Battle;

/// <summary>A buff without an effect of its own. It stores a whole number, which the formulas of skills can read by the buff's tag.</summary>
internal sealed class SkillBuffData : HeroSkillBuff
{
    protected override void OnBegin(LegionControllerBase legion) => Value = (int)Value;
}
