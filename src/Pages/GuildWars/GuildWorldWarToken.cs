namespace Hufu.Pages.GuildWars;

/// <summary>The number of tokens that the player's guild has in a city. Each declaration of war from this city costs one token.</summary>
public readonly record struct GuildWorldWarToken(int CityId, int Num);
