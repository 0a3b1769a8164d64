using Shareproto;

namespace Hufu.Game.State;

/// <summary>Extension methods that read the message about an adviser's job. The message has a separate part for each type of job.</summary>
public static class WorkAgentEventExtensions
{
    /// <summary>Returns the seat number of the adviser who leads the job; 0 if no adviser leads it.</summary>
    public static int FieldPos(this WorkAgentEvent job) => (int)(job.Type switch
    {
        WorkAgentType.WorldWar => job.Worldwar?.Pos,
        WorkAgentType.Quest => job.Quest?.Pos,
        WorkAgentType.Gather => job.Gather?.Pos,
        WorkAgentType.AgBorder => job.Border?.Pos,
        _ => null,
    } ?? 0);
}
