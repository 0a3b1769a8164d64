namespace Hufu.LocalServer.Camp;

/// <summary>Event reported when a building in a ruler's camp has reached its next level.</summary>
internal readonly record struct BuildingRaised;
