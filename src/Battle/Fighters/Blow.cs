namespace Hufu.Battle;

/// <summary>Damage on its way to a fighter.</summary>
internal readonly record struct Blow(float Damage, SoldierControllerBase? Attacker, DamageSource Source = DamageSource.NORMAL)
{
    /// <summary>If it kills, it throws the body.</summary>
    public bool Throws { get; init; }

    /// <summary>A badly wounded hero may pass a share of it on.</summary>
    public bool CanApportion { get; init; }

    public bool IsCritical { get; init; }

    /// <summary>It was thrown back at an attacker, and is never thrown back again.</summary>
    public bool IsReflected { get; init; }

    /// <summary>The effect of the hit; without one there may be a common one.</summary>
    public string? Effect { get; init; }
}
