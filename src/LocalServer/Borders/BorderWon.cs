using Hufu.LocalServer.Teams;

namespace Hufu.LocalServer.Borders;

/// <summary>News about a ruler: one of his troops has beaten another before the gates of a city, and stays there.</summary>
internal readonly record struct BorderWon(Troop Troop);
