namespace Hufu.Game.State;

/// <summary>The player's progress in a chapter of a biography.</summary>
public sealed class BiographyChapterData(int id)
{
    public int Id { get; } = id;

    /// <summary>Whether the player has reached each ending (branch) of the chapter. Element 0 is the main branch.</summary>
    public List<bool> BranchesComplete { get; } = [];

    /// <summary>Whether the player has reached the end of the main branch.</summary>
    public bool IsComplete => BranchesComplete is [true, ..];
}
