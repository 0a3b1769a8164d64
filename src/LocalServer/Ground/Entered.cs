namespace Hufu.LocalServer.Ground;

/// <summary>
/// Event reported when a client has been sent all data of its ruler. Messages pushed from now on reach it as soon as it has finished loading.
/// </summary>
internal readonly record struct Entered;
