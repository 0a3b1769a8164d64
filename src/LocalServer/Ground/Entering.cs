namespace Hufu.LocalServer.Ground;

/// <summary>News about a ruler: his client comes in, or back, and is about to be given everything. Nothing that is pushed now reaches it.</summary>
internal readonly record struct Entering;
