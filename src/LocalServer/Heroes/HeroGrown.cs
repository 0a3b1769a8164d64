namespace Hufu.LocalServer.Heroes;

/// <summary>Event reported when one of a player's heroes has become stronger or weaker.</summary>
internal readonly record struct HeroGrown;
