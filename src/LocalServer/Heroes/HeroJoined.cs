namespace Hufu.LocalServer.Heroes;

/// <summary>
/// Event reported when a hero joins a player for the first time. From then on the hero no longer appears as a guest, challenger or enemy.
/// </summary>
internal readonly record struct HeroJoined(uint HeroClass);
