namespace Hufu.LocalServer.Court;

/// <summary>News about a ruler: a hero in a mansion has taken so many gifts from him.</summary>
internal readonly record struct GiftGiven(uint HeroClass, uint Number);
