using Shareproto;

namespace Hufu.Game.State;

/// <summary>The player's progress in the biography of a hero or a country, as the server has sent it.</summary>
public sealed class BiographyData(int id)
{
    public int Id { get; } = id;

    public Dictionary<int, BiographyChapterData> ChapterData { get; } = [];

    /// <summary>Updates the player's progress from a message of the server. Progress that the message doesn't mention stays unchanged.</summary>
    public void Merge(BioData report)
    {
        foreach (var chapter in report.ChapterData)
        {
            var id = (int)chapter.Id;
            if (!ChapterData.TryGetValue(id, out var known))
                ChapterData.Add(id, known = new BiographyChapterData(id));
            var branches = known.BranchesComplete;
            for (var branch = 0; branch < chapter.BranchesComplete.Count; branch++)
            {
                if (branch < branches.Count)
                    branches[branch] = chapter.BranchesComplete[branch];
                else
                    branches.Add(chapter.BranchesComplete[branch]);
            }
        }
    }
}
