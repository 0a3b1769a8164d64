namespace Hufu.Pages.GuildWars;

/// <summary>How many wars a guild may begin from a city.</summary>
public readonly record struct GuildWorldWarToken(int CityId, int Num);
