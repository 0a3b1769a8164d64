using Shareproto;

namespace Hufu.LocalServer.Advisers;

/// <summary>News about a ruler: he has ended an errand before it was done.</summary>
internal readonly record struct ErrandStopped(WorkAgentEvent Errand);
