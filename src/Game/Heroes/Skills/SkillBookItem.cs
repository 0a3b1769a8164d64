using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>A stack of skill books from the bag, or an empty slot for one.</summary>
public sealed class SkillBookItem : Component
{
    /// <summary>Shown if there is no book.</summary>
    private static readonly ItemPropData emptyPlace = new() { Icon = "bookskillempty" };

    public Sprite BookBackground;
    public Sprite Frame;
    public Image BookIcon;
    public Label BookNumber;
    public Label BookName;

    /// <summary>A plus sign that invites the player to fill the empty slot.</summary>
    public Node? Plus;

    public LocalPropData? CurrentBookSkill { get; private set; }

    public void Init(LocalPropData? bookSkill)
    {
        CurrentBookSkill = bookSkill;
        var book = bookSkill?.BasePropData ?? emptyPlace;
        BookNumber.Text = $"{bookSkill?.Number}";
        BookName.Text = bookSkill == null ? "" : NameOf(book);
        BookName.Color = Const.GetItemNameColorByStar(book.Star);
        BookBackground.SpriteName = Const.GetItemBgNameByStar(book.Star);
        Frame.SpriteName = Const.GetItemFrameSpriteNameByStar(book.Star);
        Plus?.Active = bookSkill == null;
        ItemIconLoader.Load(BookIcon, book);
    }

    /// <summary>
    /// Returns the name of a skill book, with the book's level in front. The basic book of a skill has no level, so only its name is returned.
    /// </summary>
    private static string NameOf(ItemPropData book) =>
        SkillShelf.SkillOf(book) is { } skill && skill.BookId != book.ID ? $"{Wording.Level(book.ExtraValue2)} {Util._T(book.Name)}" : Util._T(book.Name);
}
