namespace Hufu.Battle;

/// <summary>Gives the hero a passive skill while the buff lasts. The value of the buff is the level of the skill.</summary>
internal sealed class SkillBuffPassiveSkill : HeroSkillBuff
{
    private HeroSkill? lent;

    protected override void OnBegin(LegionControllerBase legion) => lent = legion.Hero.AddExternPassiveSkill(Data.PassiveSkillId, (int)Value);

    protected override void OnEnd(LegionControllerBase legion)
    {
        if (lent != null)
            legion.Hero.RemoveExternPassiveSkill(lent);
    }
}
