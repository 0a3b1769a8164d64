using Shareproto;

namespace Hufu.Game.State;

/// <summary>Reads the values that all types of jobs have in common.</summary>
public static class WorkAgentEventExtensions
{
    /// <summary>Returns the field that the job uses; 0 if there is none.</summary>
    public static int FieldPos(this WorkAgentEvent job) => (int)(job.Type switch
    {
        WorkAgentType.WorldWar => job.Worldwar?.Pos,
        WorkAgentType.Quest => job.Quest?.Pos,
        WorkAgentType.Gather => job.Gather?.Pos,
        WorkAgentType.AgBorder => job.Border?.Pos,
        _ => null,
    } ?? 0);
}
