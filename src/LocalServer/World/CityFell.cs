namespace Hufu.LocalServer.World;

/// <summary>News about the realm: a city has gone from one country to another.</summary>
internal readonly record struct CityFell(uint City, uint Winner);
