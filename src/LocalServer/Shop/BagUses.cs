/*
 * Carries out what happens when a player uses items from the bag. The Uses attribute ties a method
 * to the item types it handles, and ItemUse brings the item's table row, the number used and the
 * client's request. Methods that depend on the player's choice check it first and throw a Refusal
 * before anything is given.
 */
using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Weapons;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Shop;

/// <summary>Effects of the items that are used directly from the bag.</summary>
internal static class BagUses
{
    [Uses(ItemType.ITEM_BOX)]
    [Uses(ItemType.ITEM_GENERALSOUL_BOX)]
    public static void OpenBoxes(Player player, ItemUse boxes)
    {
        // Each box is reckoned separately, but the results are gathered so that three boxes lead
        // to a single Give.
        var content = new Award();
        for (var i = 0; i < boxes.Number; i++)
            content.Items.Add(Treasury.Reckon(player, boxes.Row.ExtraID, marksLuck: true).Items);
        player.Give(content);
    }

    [Uses(ItemType.ITEM_WEAPON)]
    public static void Unwrap(Player player, ItemUse cases)
    {
        // Make is called once for each case, so three cases add three separate weapons.
        for (var i = 0; i < cases.Number; i++)
            player.Get<Armoury>().Weapons.Add(WeaponKind.Of(player, (uint)cases.Row.ExtraID).Make(player.Realm.Chance));
    }

    /// <summary>Exchanges tickets for a hero that the player has chosen from the ticket's list.</summary>
    [Uses(ItemType.ITEM_SELECT_HERO_TICKET)]
    public static void ChooseHero(Player player, ItemUse tickets)
    {
        var hero = tickets.Request.Extra;
        // Compares whole entries of the list: with "12,105", hero 105 is accepted and hero 10 is
        // refused.
        Refusal.Unless(tickets.Row.ExtraStr.Split(',').Contains(hero.ToString(CultureInfo.InvariantCulture)), ErrorCode.NoThisHero);
        player.Give(new Award { Items = { new AwardItem { Type = (uint)AwardItemType.HERO, Id = hero, Num = tickets.Number } } });
    }

    /// <summary>Exchanges tickets for the item that the player has chosen.</summary>
    [Uses(ItemType.ITEM_SELECT_ITEM)]
    public static void ChooseItem(Player player, ItemUse tickets)
    {
        var choices = Treasury.Reckon(player, tickets.Row.ExtraID).Items;
        var index = tickets.Request.Extra;
        // The choice counts from zero, so three choices allow 0 to 2.
        Refusal.Unless(index < choices.Count, ErrorCode.NoThisItem);
        var chosen = choices[(int)index];
        // If the choice is worth 5 pieces, three tickets give 15.
        chosen.Num *= tickets.Number;
        player.Give(new Award { Items = { chosen } });
    }

    [Uses(ItemType.ITEM_CHANGE_NAME)]
    public static void Rename(Player player, ItemUse card)
    {
        var name = card.Request.Name.ToStringUtf8();
        // The request carries one name, so only one card can be used at a time.
        Refusal.Unless(card.Number == 1, ErrorCode.WrongNumber);
        Refusal.Unless(name != player.Name, ErrorCode.IsSelfName);
        Naming.Name(player, name);
    }
}
