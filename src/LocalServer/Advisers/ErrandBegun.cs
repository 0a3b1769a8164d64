using Hufu.Tables;
using Shareproto;

namespace Hufu.LocalServer.Advisers;

/// <summary>
/// Event reported when a player wants to send an adviser on an errand. Each kind of errand has its own handler for this event. The handler starts the
/// errand, or refuses the player's request if the errand isn't possible.
/// </summary>
internal readonly record struct ErrandBegun(WorkAgentEvent Errand, WorkAgentHeroData Adviser);
