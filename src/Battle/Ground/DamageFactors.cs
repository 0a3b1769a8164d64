namespace Hufu.Battle;

/// <summary>Damage factors for each pair of attacking and attacked soldier types. Types without a row in the table do no damage.</summary>
public sealed class DamageFactors
{
    private const int Kinds = (int)SoldierType.NUM;

    private readonly float[] factors = new float[Kinds * Kinds];

    public DamageFactors()
    {
        foreach (var row in SoldierDamageFactorTable.Instance)
        {
            if ((uint)row.SoldierType >= Kinds)
                continue;
            ReadOnlySpan<float> byTarget = [row.Archer, row.Cavalry, row.Crossbow, row.Elephant, row.Infantry, row.SwordShield];
            byTarget.CopyTo(factors.AsSpan((int)row.SoldierType * Kinds));
        }
    }

    public float GetDamageFactor(SoldierType attacker, SoldierType target) => factors[(int)attacker * Kinds + (int)target];
}
