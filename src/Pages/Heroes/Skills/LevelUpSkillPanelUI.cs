using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Lets the player select books to train a skill. <see cref="HeroSkillUp"/> shows how much experience the books give, and uses them.
/// </summary>
public sealed class LevelUpSkillPanelUI : SubPanel
{
    private const float PreviewDelay = 0.2f;

    public Node ContainerCollider;
    public Node CloseBtn;
    public Button OkBtn;
    public UIBetterWrapContent BookWrapContent;
    public Node EmptyLabel;
    public Node SelectedTitle;
    public SkillFace ItemDetaill;

    /// <summary>Describes the selected book if it is a skill note: a book that only gives experience and can't be used to learn a skill.</summary>
    public Label NotesDesc;

    private readonly List<SelectedPropDetail> selectedProps = [];
    private long heroUid;
    private SkillProgress progress;

    /// <summary>The books that can train the skill.</summary>
    public List<LocalPropData> Books { get; private set; } = [];

    public void InitUI(long uid, SkillProgress skill)
    {
        heroUid = uid;
        progress = skill;
        Node.Active = true;
    }

    public void OnClickCloseBtn()
    {
        if (!Node.Active)
            return;
        Node.Active = false;
        SendEventUpdate();
    }

    public List<SelectedPropDetail> GetSelectedProp() => selectedProps;

    public SelectedPropDetail? GetContainCurProp(long uid) => selectedProps.Find(pick => pick.Uid == uid);

    public void AddList(long uid, int number)
    {
        if (GetContainCurProp(uid) is { } pick)
            pick.Number = number;
        else
            selectedProps.Add(new SelectedPropDetail { Uid = uid, Number = number });
    }

    /// <summary>Removes books from the selection.</summary>
    /// <param name="uid">Id of the stack of books in the bag.</param>
    /// <param name="number">Number of books to remove; 0 for all.</param>
    public void RemoveList(long uid, int number)
    {
        if (GetContainCurProp(uid) is { } pick && (number == 0 || (pick.Number -= number) < 1))
            selectedProps.Remove(pick);
    }

    public int GetAllExpByList() => progress.WorthOf(selectedProps);

    /// <summary>Returns how many more books of this kind the player must select to raise the skill to its highest level.</summary>
    public int GetUseBookNumber(LocalPropData data)
    {
        var missing = new SkillProgress(progress.Skill, progress.TopLevel).Total - progress.Total - GetAllExpByList();
        var worth = progress.WorthOf(data.BasePropData);
        return missing > 0 && worth > 0 ? (missing + worth - 1) / worth : 0;
    }

    /// <summary>Selects the given number of books from a stack. Selects none if the skill needs fewer books to reach its highest level.</summary>
    /// <param name="uid">Id of the stack in the bag.</param>
    /// <param name="num">Number of books.</param>
    /// <returns>Whether the books were selected.</returns>
    public bool IsCanAdd(long uid, int num)
    {
        RemoveList(uid, 0);
        if (Player.GetPropByUid(uid) is not { } stack || num > GetUseBookNumber(stack))
            return false;
        AddList(uid, num);
        return true;
    }

    protected override void OnWake()
    {
        Events.Of(ContainerCollider).Click.Set(OnClickCloseBtn);
        Events.Of(CloseBtn).Click.Set(OnClickCloseBtn);
        OkBtn.Click.Set(OnClickOkBtn);
        BookWrapContent.onUpdateItem = item => Fill(item.trans.Get<TrainingBook>()!, Books[item.actualIndex]);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnItemsChanged, OnItemsChanged);
        on.AtEnd(() =>
        {
            selectedProps.Clear();
            CancelLater(SendEventUpdate);
        });
    }

    protected override void Refresh()
    {
        FindBooks();
        Pick(Books.FirstOrDefault());
        BookWrapContent.Show(Books.Count);
    }

    /// <summary>
    /// Updates the list of books and keeps the selected stack. If that stack is used up, nothing is selected, so that the player doesn't use other
    /// books by accident.
    /// </summary>
    private void OnItemsChanged()
    {
        var stack = selectedProps.FirstOrDefault()?.Uid;
        FindBooks();
        Pick(Books.Find(book => book.UID == stack));
        BookWrapContent.Show(Books.Count, fromStart: false);
    }

    private void FindBooks()
    {
        if (Player.GetHeroByUid(heroUid)?.FindUnlockedSkill(progress.Skill.ID) is { } known)
            progress = SkillProgress.Of(known);
        Books = [.. SkillShelf.ToTrain(progress.Skill).OrderByDescending(static book => book.BasePropData is { Type: ItemType.ITEM_SKILL_BOOK_EXP } notes ? notes.Star : -1)];
        EmptyLabel.Active = Books.Count == 0;
    }

    private void Fill(TrainingBook row, LocalPropData book)
    {
        row.Show(book, progress, isPicked: GetContainCurProp(book.UID) != null);
        Events.Of(row).Click.Set(() =>
        {
            Pick(book);
            BookWrapContent.UpdateAllItem();
        });
    }

    private void Pick(LocalPropData? book)
    {
        selectedProps.Clear();
        OkBtn.Disabled = book == null;
        SelectedTitle.Active = book != null;
        var skill = book == null ? null : SkillShelf.SkillOf(book.BasePropData);
        ItemDetaill.Node.Active = skill != null;
        if (skill != null)
            ItemDetaill.Show(new SkillProgress(skill));
        NotesDesc.Text = book == null || skill != null ? "" : ItemSources.DescriptionOf(book.BasePropData);
        if (book != null)
            AddList(book.UID, 1);
        CancelLater(SendEventUpdate);
        CallLater(PreviewDelay, SendEventUpdate);
    }

    private void SendEventUpdate() => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_HERO_SKILL_UP_UPDATE_SHOW, new Const.HeroSkillUpLevelUp(selectedProps));

    private void OnClickOkBtn()
    {
        var stack = selectedProps is [var pick, ..] ? Player.GetPropByUid(pick.Uid) : null;
        if (stack?.Number > 0)
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_HERO_SKILL_UP_LEARN_UP_SHOW_EFFECT, new Const.HeroSkillUpLevelUp(selectedProps));
        else
            MenuHelper.ShowMessageBoxPage(Util._T(stack == null ? "LOC_ERROR_CODE_NO_THIS_ITEM" : "LOC_ERROR_CODE_ITEM_NOT_ENOUGH"));
    }
}
