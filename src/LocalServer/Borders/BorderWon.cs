using Hufu.LocalServer.Teams;

namespace Hufu.LocalServer.Borders;

/// <summary>Event: a player's troop has attacked the defenders of a city and won. The troop then stays outside the city.</summary>
internal readonly record struct BorderWon(Troop Troop);
