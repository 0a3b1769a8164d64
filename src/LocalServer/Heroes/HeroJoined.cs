namespace Hufu.LocalServer.Heroes;

/// <summary>Somebody who was a stranger to the ruler serves him now: he no longer comes as a guest, a challenger or a foe.</summary>
internal readonly record struct HeroJoined(uint HeroClass);
