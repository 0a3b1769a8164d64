namespace Hufu.Game.State;

/// <summary>How far the player is in one chapter of a biography.</summary>
public sealed class BiographyChapterData(int id)
{
    public int Id { get; } = id;

    /// <summary>Whether each branch is finished; branch 0 is the main one.</summary>
    public List<bool> BranchesComplete { get; } = [];

    /// <summary>The main branch is finished.</summary>
    public bool IsComplete => BranchesComplete is [true, ..];
}
