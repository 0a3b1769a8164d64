using Shareproto;

namespace Hufu.LocalServer.Advisers;

/// <summary>
/// Event reported when a player stops an errand early. An errand is a job that an adviser does for the player, for example gathering resources.
/// </summary>
internal readonly record struct ErrandStopped(WorkAgentEvent Errand);
