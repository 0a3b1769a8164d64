/*
 * Builds the list of books a hero can learn from and keeps one of them selected. Show must run
 * first: it takes the hero, works out the books and the kinds of skill already taken, selects the
 * first book and fills the list. The list then calls Fill for its rows, which read that shared
 * state. Clicks on a row go through Choose, which updates the details and redraws the rows.
 * Learning itself is left to the Chosen callback, once the player has confirmed.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Heroes;

/// <summary>Lists the books from which a hero can learn a skill, with details about the selected one.</summary>
public sealed class LearnableBooks : Component
{
    /// <summary>The icon and the name of the selected book's skill. They are in the skill panel above the list.</summary>
    public SkillFace Face;

    public Node ItemInfoUI;
    public Label SkillType;
    public Label Desc;
    public Label SpeciallyHeroName;
    public UIBetterWrapContent LearnWrapContent;
    public Node EmptyState;
    public Button LearnSkillBtn;

    /// <summary>
    /// Holds skill IDs rather than rows, so the choice of description stays with the skill when a
    /// row is filled again with another book.
    /// </summary>
    private readonly HashSet<int> shownAtTop = [];
    /// <summary>
    /// Worked out only in Show, so it is as old as the last call.
    /// </summary>
    private HashSet<SkillSlotType> commonTypeSkillBooks = [];
    private LocalHeroData hero;

    /// <summary>Called with the book after the player has confirmed that the hero should learn from it.</summary>
    public Action<LocalPropData>? Chosen { get; set; }

    public List<LocalPropData> Books { get; private set; } = [];

    /// <summary>
    /// Null after Show only if there are no books.
    /// </summary>
    public LocalPropData? Selected { get; private set; }

    public void Show(LocalHeroData student)
    {
        hero = student;
        Books = SkillShelf.ToLearn(student);
        commonTypeSkillBooks = SkillShelf.KindsTaken(student);
        shownAtTop.Clear();
        EmptyState.Active = Books.Count == 0;
        // Comes before the list is shown, because Fill compares each book with Selected to mark
        // the row.
        Select(Books.FirstOrDefault());
        LearnWrapContent.Show(Books.Count);
    }

    protected override void OnWake()
    {
        // Selected can't be null on a click here, since Select hides this button when there is no
        // book.
        LearnSkillBtn.Click.Set(() => OnClickLearnBtn(Selected!));
        LearnWrapContent.onUpdateItem = item =>
        {
            // An index outside the list leaves the row as it is.
            if (Books.ElementAtOrDefault(item.actualIndex) is { } book)
                Fill(item.trans.Get<LearnableBook>()!, book);
        };
    }

    /// <summary>
    /// Requires a book that has a skill; callers use the result without a null check.
    /// </summary>
    private static HeroSkillSkillData SkillOf(LocalPropData book) => SkillShelf.SkillOf(book.BasePropData)!;

    private void Fill(LearnableBook row, LocalPropData book)
    {
        var skill = SkillOf(book);
        row.Show(book, skill, isTaken: commonTypeSkillBooks.Contains(skill.SlotType), isAtTop: shownAtTop.Contains(skill.ID));
        row.Select.Active = book == Selected;
        row.LearnBtn.Disabled = !skill.Suits(hero);
        Events.Of(row).Click.Set(() => Choose(book));
        row.LearnBtn.Click.Set(() => OnClickLearnBtn(book));
        row.CompoundBtn.Click.Set(() => this.Ask(MessageId.CSComposeSkillBookReq, new CSComposeSkillBookReq { Id = (uint)skill.ID }, () => Choose(book)));
        Events.Of(row.PrimaryBtn).Click.Set(() => Describe(isAtTop: false));
        Events.Of(row.FullLevelBtn).Click.Set(() => Describe(isAtTop: true));

        void Describe(bool isAtTop)
        {
            _ = isAtTop ? shownAtTop.Add(skill.ID) : shownAtTop.Remove(skill.ID);
            // Refills just this row, so the selection and the details above stay unchanged.
            Fill(row, book);
        }
    }

    private void Choose(LocalPropData book)
    {
        Select(book);
        LearnWrapContent.UpdateAllItem();
    }

    private void Select(LocalPropData? book)
    {
        Selected = book;
        ItemInfoUI.Active = LearnSkillBtn.Node.Active = book != null;
        if (book == null)
        {
            Face.ShowNothing();
            return;
        }

        var skill = SkillOf(book);
        var owner = skill.IsReserved ? HeroHeroClassTable.Instance.findById(skill.HeroClassIds.FirstOrDefault()) : null;
        Face.Show(new SkillProgress(skill));
        Desc.Text = new SkillProgress(skill).Description;
        SkillType.Text = Util.Fill("LOC_UI_PROPSHOPUI_TYPE", Util._T("LOC_UI_PROPSHOPUI_SKILL_BOOK"));
        SpeciallyHeroName.Text = owner == null ? "" : Util.Fill("LOC_SKILL_ONLY_FOR", Util._T(owner.Name1));
        LearnSkillBtn.Disabled = !skill.Suits(hero);
    }

    private void OnClickLearnBtn(LocalPropData book)
    {
        // Selects the book first, so the details match the question, or the refusal below.
        Choose(book);
        var skill = SkillOf(book);
        // The limit concerns active skills only; other kinds go straight to the question.
        if (skill.SlotType == SkillSlotType.ACT && SkillShelf.IsFullOfActiveSkills(hero))
        {
            Tip.Say("LOC_UI_HERO_SKILL_UP_ACT_LIMIT");
            return;
        }

        MenuHelper.Confirm(Util.Fill("LOC_UI_SKILL_MESSAGE_BOX_LEARN_CONTENT_TIP", Util._T(skill.Name)), () =>
        {
            // The answer comes later, when this component may no longer be running.
            if (IsRunning)
                Chosen?.Invoke(book);
        });
    }
}
