namespace Hufu.Battle;

/// <summary>Lends the hero a passive skill; its value is the skill's level.</summary>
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
