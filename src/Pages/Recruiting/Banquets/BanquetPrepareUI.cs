using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Recruiting;

/// <summary>
/// Lets the player prepare a banquet. The player selects an application letter (an item), which determines the type of banquet, and places an
/// invitation on each seat.
/// </summary>
public sealed class BanquetPrepareUI : PopupPage
{
    public Node ColliderObject;
    public Node CloseButton;
    public Grid LetterRoot;
    public BanquetItemInfo LetterTemplate;
    public Grid Seats;
    public BanquetPrepareGuest[] Guests;
    public UIBetterWrapContent InvitationWrapContent;
    public Node NoInvitations;
    public Label Costs;
    public Button HostButton;

    private readonly List<BanquetItemInfo> entries = [];
    private List<ItemPropData> letters = [];
    private List<LocalPropData> invitations = [];
    private ItemPropData? letter;

    public IReadOnlyList<BanquetItemInfo> Letters => entries;

    private IEnumerable<BanquetPrepareGuest> Table => Guests.Where(static seat => seat.Node.Active);

    protected override void _init_()
    {
        LeaveBy(CloseButton, ColliderObject);
        HostButton.Click.Set(Host);
        InvitationWrapContent.onUpdateItem = item =>
        {
            var entry = item.trans.Get<BanquetPrepareInvitation>()!;
            entry.Init(invitations[item.actualIndex]);
            Events.Of(entry).Click.Set(() => Invite(entry.InvitationUid));
        };
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnItemsChanged, ShowBag);
        letters = ItemPropTable.Instance.findByType(ItemType.ITEM_BANQUET_APPLICATION);
        var wanted = (InitialData as MenuHelper.IntArgs)?.Value;
        Choose(letters.MaxBy(row => (row.ID == wanted, Held(row) > 0)));
    }

    private static int Held(ItemPropData item) => Player.GetPropByid(item.ID)?.Number ?? 0;

    private static BanquetBanquetData? BanquetOf(ItemPropData? item) => BanquetBanquetTable.Instance.findById(item?.ExtraID ?? 0);

    private void ShowBag()
    {
        entries.ShowCopies(letters, LetterTemplate, LetterRoot, (entry, item) =>
        {
            entry.ItemIcon.Texture = ResourceManager.getItemIcon((uint)item.ID);
            entry.ItemName.Text = Util._T(BanquetOf(item)?.BanquetName ?? item.Name);
            entry.ItemNumber.Text = $"{Util._T(item.Name)}  {Held(item)}/1";
            entry.ItemSelect.Active = item == letter;
            Events.Of(entry).Click.Set(() => Choose(item));
        });

        invitations = Player.GetPropListOfType(ItemType.ITEM_BANQUET_INVITATION);
        InvitationWrapContent.Show(invitations.Count);
        NoInvitations.Active = invitations.Count == 0;
    }

    private void Choose(ItemPropData? item)
    {
        letter = item;
        Costs.Text = BanquetCosts.Of(item);
        var banquet = BanquetOf(item);
        var honoured = (banquet?.FixedHeroIDs ?? []).Select(static id => HeroHeroTable.Instance.findById(id)).OfType<HeroHeroData>().ToList();
        for (var i = 0; i < Guests.Length; i++)
        {
            Guests[i].Node.Active = i < banquet?.HeroNumber;
            Guests[i].InitEmpty(banquet?.Invitation.ElementAtOrDefault(i - honoured.Count) ?? 0);
            if (i < honoured.Count)
                Guests[i].InitHero(honoured[i]);
        }

        Seats.Reposition();
        ShowBag();
    }

    /// <summary>Gives a guest a free seat. If the guest already has a seat, frees that seat instead.</summary>
    /// <param name="uid">Id of the guest's invitation.</param>
    /// <remarks>Each seat has a maximum number of stars. Guests with more stars can't sit there. The guest gets the free seat with the lowest maximum
    /// that is high enough, so that the other seats stay free for guests with more stars.</remarks>
    private void Invite(long uid)
    {
        var stars = BanquetPrepareInvitation.GuestOf(uid)?.Star;
        var free = Table.Where(seat => seat.CurrentType == BanquetPrepareGuest.GuestType.GUEST_EMPTY && seat.Star >= stars);
        if (Table.FirstOrDefault(seat => seat.Uid == uid) is { } taken)
            taken.InitEmpty(taken.Star);
        else if (free.MinBy(static seat => seat.Star) is { } seat)
            seat.InitInvitation(uid);
        else
            Tip.Say("LOC_BANQUET_NO_SEAT");
    }

    /// <summary>Starts the banquet if the player has just bought the missing item, a banquet letter.</summary>
    private void HostIfBought(bool isBought)
    {
        if (isBought)
            Host();
    }

    private void Host()
    {
        if (letter is not { } item)
            return;
        if (Player.GetPropByid(item.ID) is not { Number: > 0 } stack)
        {
            MenuHelper.ShowDirectBugItem(item.ID, isYes =>
            {
                if (isYes)
                    MenuHelper.ShowBuyItemPage(item.ID, HostIfBought);
            });
            return;
        }

        var invited = Table.Where(static seat => seat.Uid != 0).Select(static seat => (ulong)seat.Uid);
        this.Ask(MessageId.ReqCreateBanquet, new ReqCreateBanquet { BanquetItemUid = (ulong)stack.UID, InvitationUid = { invited } }, (CreateBanquetAck reply) =>
        {
            Leave();
            BanquetListUI.Enter(reply.Uid);
        });
    }
}
