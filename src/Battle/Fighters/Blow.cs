namespace Hufu.Battle;

/// <summary>Damage that is about to be dealt to a fighter.</summary>
internal readonly record struct Blow(float Damage, SoldierControllerBase? Attacker, DamageSource Source = DamageSource.NORMAL)
{
    /// <summary>Whether a fighter killed by this hit is thrown through the air.</summary>
    public bool Throws { get; init; }

    /// <summary>Whether a badly wounded hero may pass part of the damage to a soldier.</summary>
    public bool CanApportion { get; init; }

    public bool IsCritical { get; init; }

    /// <summary>Whether this damage was reflected back at an attacker. It is never reflected again.</summary>
    public bool IsReflected { get; init; }

    /// <summary>Name of the visual effect for this hit. If empty, a standard effect may be shown.</summary>
    public string? Effect { get; init; }
}
