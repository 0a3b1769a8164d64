/*
 * Lists the stacks of boxes that match the id the page was opened with. Fill runs on opening and
 * after each change to the player's items, so the list follows what was used. It stores the stacks
 * first, because the rows read them by index while they are updated. Each row calls Use with its
 * own stack.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Items;

/// <summary>
/// Lists the boxes in the player's bag that contain a certain resource, so that the player can open them. Closes when no box is left.
/// </summary>
public sealed class GetBagItemBoxUI : PopupPage
{
    public Node ColliderBackground;
    public Button CloseButton;
    public FittingWindow Window;
    public ScrollView BoxScrollView;
    public UIBetterWrapContent BoxWrapContent;

    private List<LocalPropData> stacks = [];

    protected override void _init_()
    {
        LeaveBy(ColliderBackground, CloseButton.Node);
        BoxWrapContent.onUpdateItem = row => row.trans.Get<BoxRow>()!.Show(stacks[row.actualIndex], Use);
    }

    protected override void _prepare_()
    {
        Fill();
        BoxWrapContent.ResetChildPosition();
        BoxScrollView.ResetToStart();
    }

    protected override void Follow(Following on) => on.Hear(Player.OnItemsChanged, Fill);

    private void Fill()
    {
        stacks = Player.GetBagItemBoxList((int)InitialData!);
        // Must come after the new list is stored, since the window's height depends on the number
        // of rows.
        Window.Fit(BoxScrollView, BoxWrapContent.CellHeight * stacks.Count);
        BoxWrapContent.MaxSize = stacks.Count;
        BoxWrapContent.UpdateAllItem();
        if (stacks.Count == 0)
            Leave();
    }

    private void Use(LocalPropData stack)
    {
        // Only a stack of several boxes needs the page for choosing a number. A single box is used
        // at once.
        if (stack.Number > 1)
            MenuManager.Instance.showPage(Const.Menu.PAGE_PROPS_DETAIL, new MenuHelper.PropsDetailDataWrapper(stack));
        else
            this.Ask(MessageId.ReqUseItem, new ReqUseItem { ItemId = (ulong)stack.UID, Num = 1 });
    }
}
