using Shareproto;

namespace Hufu.Game.State;

/// <summary>
/// Extension methods for an adviser's job. The message about a job has a separate part for each type of job. These methods read the right part.
/// </summary>
public static class WorkAgentEventExtensions
{
    /// <summary>Returns the number of the seat of the adviser who leads the job; 0 if there is none.</summary>
    public static int FieldPos(this WorkAgentEvent job) => (int)(job.Type switch
    {
        WorkAgentType.WorldWar => job.Worldwar?.Pos,
        WorkAgentType.Quest => job.Quest?.Pos,
        WorkAgentType.Gather => job.Gather?.Pos,
        WorkAgentType.AgBorder => job.Border?.Pos,
        _ => null,
    } ?? 0);
}
