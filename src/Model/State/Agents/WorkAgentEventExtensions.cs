using Shareproto;

namespace Hufu.Game.State;

/// <summary>Returns values that every type of adviser's job stores in its own part of the message.</summary>
public static class WorkAgentEventExtensions
{
    /// <summary>Returns the field whose adviser leads the job; 0 if there is none.</summary>
    public static int FieldPos(this WorkAgentEvent job) => (int)(job.Type switch
    {
        WorkAgentType.WorldWar => job.Worldwar?.Pos,
        WorkAgentType.Quest => job.Quest?.Pos,
        WorkAgentType.Gather => job.Gather?.Pos,
        WorkAgentType.AgBorder => job.Border?.Pos,
        _ => null,
    } ?? 0);
}
