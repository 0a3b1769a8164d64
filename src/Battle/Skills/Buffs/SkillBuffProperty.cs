/*
 * Keeps a legion's factors in step with a formula by applying only differences. Value holds the
 * amount already applied, and Become is the single place that changes it.
 */
namespace Hufu.Battle;

/// <summary>A buff that changes one of the legion's battle values, or the legion's attack or resistance against certain soldier types.</summary>
internal sealed class SkillBuffProperty : HeroSkillBuff
{
    protected override void OnBegin(LegionControllerBase legion)
    {
        Expr.Init(AdditionValue, legion.Fight, legion);
        // Nothing is applied to this legion yet, so the first difference must be the full value.
        Value = 0;
        Become(legion, Data.ValueCell.Evaluate(Expr));
    }

    protected override bool OnUpdate(LegionControllerBase legion)
    {
        if (Expr.CheckMonitors())
            Become(legion, Data.ValueCell.Evaluate(Expr));
        return true;
    }

    protected override void OnEnd(LegionControllerBase legion) => Become(legion, 0);

    private void Become(LegionControllerBase legion, float value)
    {
        // If the value rises from 0.2 to 0.5, only 0.3 is added. OnEnd passes 0, which takes back
        // the 0.5.
        var delta = value - Value;
        Value = value;
        if (Data.Type == SkillBuffType.PROPERTY_PERCENT)
        {
            legion.UpdateExtraProperty(Data.Property, delta);
            return;
        }

        for (SoldierType kind = 0; kind < SoldierType.NUM; kind++)
        {
            // Bit n of the mask stands for the soldier type with number n.
            if ((Data.SoldierType & 1 << (int)kind) == 0)
                continue;
            if (Data.Type == SkillBuffType.ATTACK_CORRECT)
                legion.UpdateAttackCorrectFactor(kind, delta);
            else
                legion.UpdateResistCorrectFactor(kind, delta);
        }
    }
}
