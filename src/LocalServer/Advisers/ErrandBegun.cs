using Hufu.Tables;
using Shareproto;

namespace Hufu.LocalServer.Advisers;

/// <summary>
/// Event reported when an adviser starts an errand. Each kind of errand has its own handler, which begins the work or refuses the errand.
/// </summary>
internal readonly record struct ErrandBegun(WorkAgentEvent Errand, WorkAgentHeroData Adviser);
