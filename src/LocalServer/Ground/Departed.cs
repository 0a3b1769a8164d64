namespace Hufu.LocalServer.Ground;

/// <summary>News about a ruler: his client has gone.</summary>
internal readonly record struct Departed;
