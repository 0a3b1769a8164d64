namespace Hufu.LocalServer.Ground;

/// <summary>Event reported when a ruler has joined a country and got a home city. Handlers give the ruler what everyone starts with.</summary>
internal readonly record struct MovedIn;
