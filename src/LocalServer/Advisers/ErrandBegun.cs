using Hufu.Tables;
using Shareproto;

namespace Hufu.LocalServer.Advisers;

/// <summary>Event reported when an adviser starts an errand. The handler for its kind refuses it or takes the first step.</summary>
internal readonly record struct ErrandBegun(WorkAgentEvent Errand, WorkAgentHeroData Adviser);
