namespace Hufu.LocalServer.Heroes;

/// <summary>
/// Event reported when a player gets a hero, unless they already have another card of the same hero. Handlers remove this hero from the player's
/// challengers and other opponents.
/// </summary>
internal readonly record struct HeroJoined(uint HeroClass);
