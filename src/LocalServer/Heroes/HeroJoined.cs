namespace Hufu.LocalServer.Heroes;

/// <summary>Event reported when a new hero joins a player. Not reported if the player only gets another card of a hero they already have.</summary>
internal readonly record struct HeroJoined(uint HeroClass);
