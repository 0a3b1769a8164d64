/*
 * Adds whole points to an attribute of the legion's hero at the start and subtracts them at the
 * end, so overlapping buffs add up.
 */
namespace Hufu.Battle;

/// <summary>Changes one of the hero's five attributes while the buff lasts.</summary>
internal sealed class SkillBuffIntrinsicProperty : HeroSkillBuff
{
    protected override void OnBegin(LegionControllerBase legion) => Add(legion, (int)Value);

    /// <summary>
    /// Truncates exactly as OnBegin does: a Value of 2.9 adds 2 and removes 2. Value must not
    /// change in between.
    /// </summary>
    protected override void OnEnd(LegionControllerBase legion) => Add(legion, -(int)Value);

    private void Add(LegionControllerBase legion, int points) => _ = Data.IntrinsicProperty switch
    {
        SkillBuffIntrinsicPropertyType.STRENGTH => legion.HeroData.ExtraStrength += points,
        SkillBuffIntrinsicPropertyType.WISDOM => legion.HeroData.ExtraWisdom += points,
        SkillBuffIntrinsicPropertyType.LUCK => legion.HeroData.ExtraLuck += points,
        SkillBuffIntrinsicPropertyType.CHARM => legion.HeroData.ExtraCharm += points,
        SkillBuffIntrinsicPropertyType.LEADERSHIP => legion.HeroData.ExtraLeadership += points,
        _ => 0,
    };
}
