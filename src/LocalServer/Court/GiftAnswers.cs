using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using AwardItem = NetMsg.AwardItem;

namespace Hufu.LocalServer.Court;

/// <summary>Answers requests to give gifts to the heroes in the mansions. These heroes sometimes give something in return.</summary>
internal static class GiftAnswers
{
    [Answers(MessageId.ReqGiveHeroGift)]
    public static GiveHeroGiftAck Give(Player player, ReqGiveHeroGift request)
    {
        var host = Mansions.Host(player, request.HeroClass);
        var number = request.Item.Sum(gift => (long)gift.ItemNum);
        Refusal.Unless(number > 0, ErrorCode.WrongNumber);
        Refusal.Unless(player.ReadAttribute((uint)host.GiftDailyLimitATTR) + number <= host.GiftDailyLimit, ErrorCode.HeroGetGiftTimesNotEnough);
        var points = 0u;
        var returned = new List<AwardItem>();
        foreach (var gift in request.Item)
        {
            var stack = Bag.Own(player, gift.ItemId, gift.ItemNum);
            var row = Bag.Row(player, stack.Id);
            Refusal.Unless(row.Type == ItemType.ITEM_GIFT, ErrorCode.ItemTypeError);
            Bag.Take(player, stack, gift.ItemNum);
            points += Worth(player, host, row) * gift.ItemNum;
            for (var i = 0; row.Star >= host.BackGiftQuality && i < gift.ItemNum; i++)
                returned.AddRange(Treasury.Reckon(player, host.BackGiftAwardID).Items);
        }

        player.AddToAttribute((uint)host.GiftDailyLimitATTR, (uint)number);
        Befriend(player, host, points, returned);
        player.Did(GoalType.GIFT, (uint)number);
        player.Did(GoalType.VISIT_HERO);
        player.Report(new GiftGiven(request.HeroClass, (uint)number));
        return new GiveHeroGiftAck { ItemId = { request.Item.Select(gift => gift.ItemId) } };
    }

    /// <summary>Adds friendship points for a hero, and gives the player the awards that this friendship has earned.</summary>
    /// <param name="others">Other items that the player gets for the same gift or lesson. They are sent in one message with the awards, because the
    /// client only shows the last award message after a gift or lesson.</param>
    public static void Befriend(Player player, HeroHeroClassData host, uint points, IEnumerable<AwardItem> others)
    {
        var friendships = player.Get<Friendships>();
        friendships.Add((uint)host.ID, points);
        var things = friendships.TakeAwards(host).SelectMany(award => Treasury.Reckon(player, award).Items).Concat(others);
        var sums = things.GroupBy(thing => (thing.Type, thing.Id))
            .Select(same => new AwardItem { Type = same.Key.Type, Id = same.Key.Id, Num = (uint)same.Sum(thing => thing.Num) });
        if (new Award { Items = { sums } } is { Items.Count: > 0 } all)
            player.Give(all);
    }

    /// <summary>
    /// Returns the friendship points for a gift. They depend on the gift's own value and on the hero's taste. If the player and the hero are already
    /// friends, they also depend on the gift's stars.
    /// </summary>
    private static uint Worth(Player player, HeroHeroClassData host, ItemPropData gift)
    {
        var friendships = player.Get<Friendships>();
        var taste = Array.IndexOf(host.GiftType, gift.ExtraID) is >= 0 and var kind ? host.Interest[kind] : 1;
        var shares = friendships.All.Find((uint)host.ID) == null ? [] : friendships.Terms((uint)host.ID).GiftValuePercent;
        return (uint)(taste * gift.ExtraValue * (gift.Star >= 1 && gift.Star <= shares.Length ? shares[gift.Star - 1] : 1));
    }
}
