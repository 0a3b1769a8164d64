/*
 * Lists the bag's skill books whose skill the hero hasn't unlocked yet and lets the player choose
 * one to learn. _prepare_ builds the list and empties the book slot. OnClickBook puts the tapped
 * book into SkillBook, and each row compares itself with SkillBook.CurrentBookSkill to decide
 * whether it looks selected. The study button runs the inherited Learn.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Skills;

/// <summary>Teaches a hero a new skill from any book in the bag.</summary>
public sealed class SkillStudyUI : SkillBookPage
{
    public UIBetterWrapContent BookSkillWrapContent;
    public Node EmptyHint;
    public Button StudyButton;

    private List<LocalPropData> books = [];

    protected override void _init_()
    {
        base._init_();
        Events.Of(SkillBook).Click.Set(ToggleDrawer);
        StudyButton.Click.Set(Learn);
        // Rows find their book by position, so books must be assigned before Show is called on the
        // list.
        BookSkillWrapContent.onUpdateItem = item =>
        {
            var row = item.trans.Get<UIButtonName>()!;
            var book = books[item.actualIndex];
            item.trans.GetInChildren<PropItemBox>(includeInactive: true)!.InitAward(AwardItemType.ITEM, book.Number, book.BasePropData.ID);
            row.InitName(Util._T(book.BasePropData.Name));
            row.SetSelectedState(book == SkillBook.CurrentBookSkill);
            Events.Of(row).Click.Set(() => OnClickBook(book));
        };
    }

    protected override void _prepare_()
    {
        if (InitialData is not long uid)
            return;
        HeroUid = uid;
        SkillBook.Init(null);
        Face.ShowNothing();
        books = Player.GetPropListOfType(ItemType.ITEM_BOOK_SKILL).FindAll(book => Hero.FindUnlockedSkill(book.BasePropData.ExtraID) == null);
        EmptyHint.Active = books.Count == 0;
        BookSkillWrapContent.Show(books.Count);
    }

    private void OnClickBook(LocalPropData book)
    {
        if (SkillShelf.SkillOf(book.BasePropData) is not { } skill)
            return;
        SkillBook.Init(book);
        Face.Show(new SkillProgress(skill), isLocked: true);
        // The list itself is unchanged; refilling the rows moves the selection mark to the tapped
        // book.
        BookSkillWrapContent.UpdateAllItem();
    }
}
