using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>Answers which skill books the player has or could put together from fragments.</summary>
public sealed class SkillFragments : Singleton<SkillFragments>
{
    /// <summary>First the books for which there are enough fragments, then those in the bag, then those that still lack some.</summary>
    /// <param name="slotType">The kind of skill; INVALID for any.</param>
    /// <param name="grade">The stars of the book; 0 for any.</param>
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
