using Shareproto;

namespace Hufu.Game.State;

/// <summary>What the server has told of the biography of one hero class or country.</summary>
public sealed class BiographyData(int id)
{
    public int Id { get; } = id;

    public Dictionary<int, BiographyChapterData> ChapterData { get; } = [];

    /// <summary>Takes the reported branches over the known ones; none is ever dropped.</summary>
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
