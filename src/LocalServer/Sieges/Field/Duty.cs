namespace Hufu.LocalServer.Sieges;

/// <summary>What a force does when nobody tells it.</summary>
internal enum Duty
{
    /// <summary>Nothing: a player leads it.</summary>
    Led,

    /// <summary>Goes for the nearest hostile tower, then for the base.</summary>
    Storm,

    /// <summary>Meets the enemies who come near its base.</summary>
    Guard,

    /// <summary>Takes barns, barracks and strongholds before it storms.</summary>
    Forage,

    /// <summary>Carries provisions to the hungry before it storms.</summary>
    Haul,

    /// <summary>Stays where it is, unless a script moves it.</summary>
    Stand,
}
