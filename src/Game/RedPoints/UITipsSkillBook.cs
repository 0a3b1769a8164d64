using Hufu.Game.Core;

namespace Hufu.Game.RedPoints;

/// <summary>Remembers for which skills the player has received new book pages, until the player looks at these pages.</summary>
public sealed class UITipsSkillBook
{
    private readonly List<long> skills = [];
    private bool isFirst = true;

    public bool GetSkillBookPropTips() => skills.Count > 0;

    /// <summary>
    /// Remembers for which skills the player has got or used book pages. The first call is ignored, because its list contains the pages that the
    /// player already had before entering the game.
    /// </summary>
    /// <param name="list">Ids of the skills.</param>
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
