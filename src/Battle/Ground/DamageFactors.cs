namespace Hufu.Battle;

/// <summary>How hard each kind of soldier hits each other kind. A kind without a row does no damage.</summary>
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
