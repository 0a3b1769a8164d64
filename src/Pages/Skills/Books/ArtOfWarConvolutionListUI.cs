using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Skills;

/// <summary>
/// Lists the player's skill books by type, including books of which the player only has some pages. The player can make a book here after collecting
/// enough of its pages.
/// </summary>
public sealed class ArtOfWarConvolutionListUI : PopupPage
{
    public Node CloseButton;
    public Node ColliderObject;
    public ConvolutionToggleType[] Tabs;
    public UIBetterWrapContent BookWrapContent;
    public Node EmptyHint;

    public List<ItemPropData> Books { get; private set; } = [];

    protected override void _init_()
    {
        LeaveBy(CloseButton, ColliderObject);
        foreach (var tab in Tabs)
            Events.Of(tab).Click.Set(() => Show(tab.Type));
        BookWrapContent.onUpdateItem = item =>
        {
            var row = item.trans.Get<ConvolutionEntry>()!;
            var book = Books[item.actualIndex];
            row.Show(book);
            row.CompoundBtn.Click.Set(() => Compose(book));
        };
    }

    protected override void _prepare_() => Show(SkillSlotType.INVALID);

    /// <summary>
    /// Updates the rows when the player's books or pages change. The order stays the same, so that no row moves while the player uses the list.
    /// </summary>
    protected override void Follow(Following on) =>
        on.Hear([Player.OnSkillFragmentChanged, Player.OnItemsChanged], BookWrapContent.UpdateAllItem);

    protected override void _submit_()
    {
        UIUpdateTips.Instance.uiTipsBook.RemoveAllPropListData();
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_HERO_INFO_UPDATE_SKILL_BOOK_REDPOINT);
    }

    private void Show(SkillSlotType kind)
    {
        foreach (var tab in Tabs)
            tab.BtnName.SetSelectedState(tab.Type == kind);
        Books = SkillFragments.Instance.GetSkillFragments(kind, grade: 0);
        EmptyHint.Active = Books.Count == 0;
        BookWrapContent.Show(Books.Count);
    }

    private static void Compose(ItemPropData book) => MenuManager.Instance.Ask(
        MessageId.CSComposeSkillBookReq,
        new CSComposeSkillBookReq { Id = (uint)book.ExtraID },
        () => MenuHelper.ShowAwardPage(new Award { Items = { new AwardItem { Type = (uint)AwardItemType.ITEM, Id = (uint)book.ID, Num = 1 } } }, null));
}
