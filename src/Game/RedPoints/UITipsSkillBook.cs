using Hufu.Game.Core;

namespace Hufu.Game.RedPoints;

/// <summary>Skills whose book pages came since the player last looked.</summary>
public sealed class UITipsSkillBook
{
    private readonly List<long> skills = [];
    private bool isFirst = true;

    public bool GetSkillBookPropTips() => skills.Count > 0;

    /// <summary>The first change of an entry tells what the player owns already.</summary>
    public void UpdateSkillBookPropTips(List<long> list)
    {
        if (!isFirst)
            skills.AddRange(list);
        isFirst = false;
    }

    /// <param name="id">The book's item.</param>
    public bool GetIsHaveById(long id) => skills.Contains(id - Util.SkillBook);

    public void RemovePropListById(long id) => skills.Remove(id - Util.SkillBook);

    public void RemoveAllPropListData() => skills.Clear();
}
