namespace Hufu.Battle;

/// <summary>Only holds a whole number, which skill formulas can read by its tag.</summary>
internal sealed class SkillBuffData : HeroSkillBuff
{
    protected override void OnBegin(LegionControllerBase legion) => Value = (int)Value;
}
