namespace Hufu.Game.State;

/// <summary>The player's progress in a chapter of a biography.</summary>
public sealed class BiographyChapterData(int id)
{
    public int Id { get; } = id;

    /// <summary>
    /// The chapter's endings. An element is true if the player has reached this ending. Element 0 is the ending of the main branch.
    /// </summary>
    public List<bool> BranchesComplete { get; } = [];

    /// <summary>Whether the player has reached the end of the main branch.</summary>
    public bool IsComplete => BranchesComplete is [true, ..];
}
