namespace Hufu.LocalServer.Camp;

/// <summary>News about a ruler: he is about to pay gold for the end of a training.</summary>
internal readonly record struct HasteAhead(uint Price);
