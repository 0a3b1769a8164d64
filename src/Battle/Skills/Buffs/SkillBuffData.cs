namespace Hufu.Battle;

/// <summary>A buff that only stores a whole number. The formulas of skills can read this number by the buff's tag.</summary>
internal sealed class SkillBuffData : HeroSkillBuff
{
    protected override void OnBegin(LegionControllerBase legion) => Value = (int)Value;
}
