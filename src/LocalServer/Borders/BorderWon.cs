using Hufu.LocalServer.Teams;

namespace Hufu.LocalServer.Borders;

/// <summary>Event reported when a ruler's troop has won a fight outside a city. The troop stays there.</summary>
internal readonly record struct BorderWon(Troop Troop);
