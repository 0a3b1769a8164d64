namespace Hufu.LocalServer.Camp;

/// <summary>News about a ruler: a house of his camp has reached its next level.</summary>
internal readonly record struct BuildingRaised;
