namespace Hufu.LocalServer.Sieges;

/// <summary>What a troop does without orders from a player.</summary>
internal enum Duty
{
    /// <summary>No duty, because a player leads the troop.</summary>
    Led,

    /// <summary>Attacks the nearest enemy tower, and the enemy's base when no towers are left.</summary>
    Storm,

    /// <summary>The troop attacks enemies who come near the base of its side.</summary>
    Guard,

    /// <summary>Captures barns, barracks and strongholds first, then attacks like <see cref="Storm"/>.</summary>
    Forage,

    /// <summary>Carries provisions to other troops. If no troop needs provisions, attacks like <see cref="Storm"/>.</summary>
    Haul,

    /// <summary>Stays where it is, unless a script moves it.</summary>
    Stand,
}
