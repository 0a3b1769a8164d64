namespace Hufu.Pages.GuildWars;

/// <summary>How many tokens a guild has for a city. Declaring a war from this city costs one.</summary>
public readonly record struct GuildWorldWarToken(int CityId, int Num);
