using Hufu.Tables;
using Shareproto;

namespace Hufu.LocalServer.Advisers;

/// <summary>News about a ruler: an adviser sets out on an errand. Its kind refuses it, or does the first step.</summary>
internal readonly record struct ErrandBegun(WorkAgentEvent Errand, WorkAgentHeroData Adviser);
