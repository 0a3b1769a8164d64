namespace Hufu.LocalServer.World;

/// <summary>Event reported to the realm when a city has been captured by another country.</summary>
internal readonly record struct CityFell(uint City, uint Winner);
