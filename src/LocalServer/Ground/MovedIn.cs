namespace Hufu.LocalServer.Ground;

/// <summary>News about a ruler: he has chosen a lord and got a home. Subjects give him what every ruler begins with.</summary>
internal readonly record struct MovedIn;
