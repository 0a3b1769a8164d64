using Hufu.Game.Core;

namespace Hufu.Game.RedPoints;

/// <summary>Remembers for which skills the player has received new book pages, until the player looks at these pages.</summary>
public sealed class UITipsSkillBook
{
    private readonly List<long> skills = [];
    private bool isFirst = true;

    public bool GetSkillBookPropTips() => skills.Count > 0;

    /// <summary>
    /// Marks skills as new because the player has received book pages for them. The first call after each game entry is ignored, because it only
    /// lists the pages that the player already owns.
    /// </summary>
    public void UpdateSkillBookPropTips(List<long> list)
    {
        if (!isFirst)
            skills.AddRange(list);
        isFirst = false;
    }

    /// <param name="id">Id of the skill book's item.</param>
    public bool GetIsHaveById(long id) => skills.Contains(id - Util.SkillBook);

    public void RemovePropListById(long id) => skills.Remove(id - Util.SkillBook);

    public void RemoveAllPropListData() => skills.Clear();
}
