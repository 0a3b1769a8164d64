namespace Hufu.LocalServer.Ground;

/// <summary>Event reported when a client has been sent all data of its player. From now on, messages can be pushed to the client.</summary>
internal readonly record struct Entered;
