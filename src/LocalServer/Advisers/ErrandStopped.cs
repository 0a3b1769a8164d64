using Shareproto;

namespace Hufu.LocalServer.Advisers;

/// <summary>Event reported when a ruler ends an errand before it is finished.</summary>
internal readonly record struct ErrandStopped(WorkAgentEvent Errand);
