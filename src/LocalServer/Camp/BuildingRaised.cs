namespace Hufu.LocalServer.Camp;

/// <summary>Event reported when a building in a player's camp has reached its next level.</summary>
internal readonly record struct BuildingRaised;
