namespace Hufu.LocalServer.Storage;

/// <summary>The time at which stored data, such as a guild or a player's camp, needs its next update.</summary>
/// <param name="Kind">Name of the type of data.</param>
/// <param name="Owner">Id of the player, guild or other object that the data belongs to. Empty for data of the whole realm.</param>
/// <param name="Due">Time of the update, or 0 if no update is needed.</param>
internal readonly record struct Appointment(string Kind, string Owner, uint Due);
