namespace Hufu.LocalServer.Court;

/// <summary>Event reported when a player has given gifts to a hero in a mansion.</summary>
internal readonly record struct GiftGiven(uint HeroClass, uint Number);
