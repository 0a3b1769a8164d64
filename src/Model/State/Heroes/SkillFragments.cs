using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>Finds the skill books that the player owns, and the books of which they own at least one page.</summary>
public sealed class SkillFragments : Singleton<SkillFragments>
{
    /// <summary>
    /// Returns the skill books that the player owns or has collected pages of. A book can be made when all of its pages are collected. The list
    /// begins with the books that can be made now. Next come the books that the player owns, and last the books that still lack pages. No book is
    /// listed twice.
    /// </summary>
    /// <param name="slotType">The type of skill that the books teach; INVALID for all types.</param>
    /// <param name="grade">Number of stars of the books; 0 for any number.</param>
    public List<ItemPropData> GetSkillFragments(SkillSlotType slotType, int grade)
    {
        var begun = Player.SkillFragments
            .Select(static entry => ItemPropTable.Instance.findById((int)entry.Skillid + Util.SkillBook)).OfType<ItemPropData>()
            .ToLookup(static book => Player.GetSkillFragmentBySkillId(book.ExtraID) >= book.ExtraValue2);
        var held = Player.Props.Select(static prop => prop.BasePropData).Where(static prop => prop.Type == ItemType.ITEM_BOOK_SKILL);
        return [.. begun[true].Concat(held).Concat(begun[false]).Where(IsWanted).DistinctBy(static book => book.ID)];

        bool IsWanted(ItemPropData book) =>
            (grade == 0 || book.Star == grade)
            && (slotType == SkillSlotType.INVALID || HeroSkillSkillTable.Instance.findById(book.ExtraID)?.SlotType == slotType);
    }
}
