namespace Hufu.Pages.GuildWars;

/// <summary>The number of wars that a guild can start from a city.</summary>
public readonly record struct GuildWorldWarToken(int CityId, int Num);
