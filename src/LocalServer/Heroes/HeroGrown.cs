namespace Hufu.LocalServer.Heroes;

/// <summary>News about a ruler: one of his heroes is worth more or less than before.</summary>
internal readonly record struct HeroGrown;
