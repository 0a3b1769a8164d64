namespace Hufu.Game.State;

/// <summary>The player's progress in a chapter of a biography.</summary>
public sealed class BiographyChapterData(int id)
{
    public int Id { get; } = id;

    /// <summary>Whether each branch is finished. Branch 0 is the main branch.</summary>
    public List<bool> BranchesComplete { get; } = [];

    /// <summary>Whether the main branch is finished.</summary>
    public bool IsComplete => BranchesComplete is [true, ..];
}
