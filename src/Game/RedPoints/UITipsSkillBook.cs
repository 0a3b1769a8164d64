namespace Hufu.Game.RedPoints;

/// <summary>Skills whose book pages came since the player last looked.</summary>
public sealed class UITipsSkillBook
{
    /// <summary>A skill's book is the item with this much more in its number.</summary>
    public const int RATIO = 10000;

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
    public bool GetIsHaveById(long id) => skills.Contains(id - RATIO);

    public void RemovePropListById(long id) => skills.Remove(id - RATIO);

    public void RemoveAllPropListData() => skills.Clear();
}
