using Shareproto;

namespace Hufu.Game.State;

/// <summary>Reads what is common to jobs of all types.</summary>
public static class WorkAgentEventExtensions
{
    /// <summary>The field that the job takes; 0 for none.</summary>
    public static int FieldPos(this WorkAgentEvent job) => (int)(job.Type switch
    {
        WorkAgentType.WorldWar => job.Worldwar?.Pos,
        WorkAgentType.Quest => job.Quest?.Pos,
        WorkAgentType.Gather => job.Gather?.Pos,
        WorkAgentType.AgBorder => job.Border?.Pos,
        _ => null,
    } ?? 0);
}
