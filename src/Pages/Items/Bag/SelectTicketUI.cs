/*
 * Shows the possible awards of a ticket and sends the player's choice to the server. InitialData
 * carries the UID of the ticket stack and the number of tickets to use. Opening the page loads the
 * choices and clears the selection; each tap goes through Choose, which redraws the cells and
 * enables the OK button, and Use then sends the request.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Items;

/// <summary>Lets the player choose what they get for their tickets: one of several heroes, or one of several other awards.</summary>
public sealed class SelectTicketUI : PopupPage
{
    private const int None = -1;

    public Node ColliderBackground;
    public Button CloseButton;
    public UIBetterWrapContent ChoiceWrapContent;
    public Label Hint;
    public Button OkButton;

    private List<Util.CommonAwardItem> choices = [];
    private int chosen;

    private MenuHelper.LongArgs Tickets => (MenuHelper.LongArgs)InitialData!;

    protected override void _init_()
    {
        LeaveBy(ColliderBackground, CloseButton.Node);
        OkButton.Click.Set(Use);
        // Runs whenever a cell is filled. The amount shown is for all tickets together: 3 tickets
        // for 2 pieces each show 6.
        ChoiceWrapContent.onUpdateItem = cell =>
        {
            var choice = choices[cell.actualIndex];
            // The click handler keeps this copy, so it still selects the right award if the cell's
            // index changes later.
            var place = cell.actualIndex;
            var box = cell.trans.GetInChildren<PropItemBox>(includeInactive: true)!;
            box.InitAward(choice.Type, choice.Number * Tickets.Number, choice.Id, level: 1, isOpenGetWay: false);
            cell.trans.Find("Chosen")!.Active = place == chosen;
            Events.Of(cell.trans).Click.Set(() => Choose(place));
        };
    }

    protected override void _prepare_()
    {
        // If the stack no longer exists, the list stays empty and nothing can be chosen.
        choices = Player.GetPropByUid(Tickets.Value)?.BasePropData switch
        {
            { Type: ItemType.ITEM_SELECT_HERO_TICKET } ticket => ItemSources.HeroesOf(ticket),
            { } ticket => Util.GetCommonAwardData(ticket.ExtraID) ?? [],
            null => [],
        };
        ChoiceWrapContent.Show(choices.Count);
        Choose(None);
    }

    private void Choose(int place)
    {
        // Must be set before UpdateAllItem, because the cell callback compares each place with it
        // to show the mark.
        chosen = place;
        OkButton.Disabled = place == None;
        ChoiceWrapContent.UpdateAllItem();
        // For None, ElementAtOrDefault finds nothing at index -1, so the general hint appears.
        Hint.Text = choices.ElementAtOrDefault(place) is { } thing ? new ThingFacts(thing.Type, thing.Id).Description : Util._T("LOC_BAG_CHOOSE_HINT");
    }

    /// <summary>
    /// Needs a chosen award, as None would be an invalid index; Choose keeps the button disabled
    /// until then.
    /// </summary>
    private void Use()
    {
        var isHeroTicket = choices[chosen].ItemType == ItemType.ITEM_SELECT_HERO_TICKET;

        // For a hero, the server expects the hero's id. For any other award, the server expects the award's position in the list.
        var answer = isHeroTicket ? choices[chosen].Id : chosen;
        var request = new ReqUseItem { ItemId = (ulong)Tickets.Value, Num = (uint)Tickets.Number, Extra = (uint)answer };
        this.Ask(MessageId.ReqUseItem, request, Leave);
    }
}
