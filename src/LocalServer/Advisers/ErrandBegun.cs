using Hufu.Tables;
using Shareproto;

namespace Hufu.LocalServer.Advisers;

/// <summary>Event reported when an adviser starts an errand. The class for this kind of errand refuses it or begins the work.</summary>
internal readonly record struct ErrandBegun(WorkAgentEvent Errand, WorkAgentHeroData Adviser);
