/*
 * Draws one cell of the banquet list: a running banquet with its name, countdown and guest icons,
 * or, for null, a free place with the cost of a new banquet. BanquetListUI calls Show when it
 * fills a cell and then sets the click handlers itself; these read BanquetUid and switch Tips off.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Recruiting;

/// <summary>One entry in the list of banquets: a running banquet, or a free place for a new one.</summary>
public sealed class BanquetListBanquet : Component
{
    public Node BanquetObj;
    public Node AddBanquet;
    public Image BackGroundTexture;
    public Label BanquetName;
    public Label BanquetState;
    public CountdownLabel BanquetTime;
    public Image[] Guests;
    public Grid GuestRow;
    public Node Tips;
    public Button EnterButton;
    public Button EndButton;
    public Button HostButton;

    /// <summary>The cost of a new banquet.</summary>
    public Label Costs;

    /// <summary>
    /// 0 while the entry is a free place. The click handlers of BanquetListUI read it at the moment
    /// of the click, so it must match the banquet shown now.
    /// </summary>
    public ulong BanquetUid { get; private set; }

    public void Show(LocalBanquetData? banquet)
    {
        BanquetObj.Active = banquet != null;
        AddBanquet.Active = banquet == null;
        BanquetUid = banquet?.Uid ?? 0;
        Costs.Text = BanquetCosts.Of(ItemPropTable.Instance.findByType(ItemType.ITEM_BANQUET_APPLICATION).FirstOrDefault());
        if (banquet == null || BanquetBanquetTable.Instance.findById(banquet.BanquetId) is not { } row)
            return;
        BackGroundTexture.Texture = ResourceManager.getPaintBackground(row.BanquetIcon);
        BanquetName.Text = Util._T(row.BanquetName);
        BanquetState.Text = Util.Fill("LOC_BANQUET_SEATED", BanquetUI.Seated(banquet), banquet.Heroes.Count);
        BanquetTime.Start(banquet.CdTime);
        Tips.Active = !BanquetMemory.Entered.Has(banquet.Uid);
        // Goes through the icons, not the guests: with 5 icons and 3 guests, i = 3 and i = 4 give
        // null and those icons are hidden.
        for (var i = 0; i < Guests.Length; i++)
        {
            var guest = banquet.Heroes.ElementAtOrDefault(i);
            Guests[i].Node.Active = guest != null;
            if (guest == null)
                continue;
            Guests[i].Texture = ResourceManager.getHeroIconById(guest.HeroId);
            Guests[i].Gray = guest.Got || guest.Left;
        }

        GuestRow.Reposition();
    }
}
