using Hufu.Engine;
using Hufu.Game.Heroes;

namespace Hufu.Pages.Skills;

/// <summary>Shows the player's books for one skill. If there are more books than slots, the remaining books aren't shown.</summary>
public sealed class BookSlots : Component
{
    public Grid BookRoot;
    public SkillBookItem[] Books;
    public Node EmptyHint;

    public void Show(int skillId, Action<SkillBookItem> tapped)
    {
        var held = SkillShelf.BooksOf(skillId);
        foreach (var (i, slot) in Books.Index())
        {
            slot.Node.Active = i < held.Count;
            slot.Init(held.ElementAtOrDefault(i));
            Events.Of(slot).Click.Set(() => tapped(slot));
        }

        EmptyHint.Active = held.Count == 0;
        BookRoot.Reposition();
    }
}
