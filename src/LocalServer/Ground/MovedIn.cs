namespace Hufu.LocalServer.Ground;

/// <summary>Event reported when a player has joined a country and got a home city. Handlers give the player what everyone starts with.</summary>
internal readonly record struct MovedIn;
