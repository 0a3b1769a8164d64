using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Heroes;

/// <summary>Answers requests about feasts. The player drinks with the heroes who are guests there, and some of them join the player.</summary>
internal static class BanquetAnswers
{
    /// <summary>Removes feasts that have ended or have no guests left, and returns the others.</summary>
    [Answers(MessageId.ReqBanquetInfo)]
    public static BanquetInfoAck Feasts(Player player)
    {
        player.Get<Banquets>().All.RemoveAll(feast => player.Realm.Left(feast.LeftTime) == 0 || Seated(feast).Length == 0);
        return Show(player);
    }

    /// <summary>
    /// Starts a feast. This uses up an item, which determines the kind of feast. Each invited hero needs a seat of their own, and a seat is only open
    /// to heroes up to a certain number of stars.
    /// </summary>
    [Answers(MessageId.ReqCreateBanquet)]
    public static CreateBanquetAck Host(Player player, ReqCreateBanquet request)
    {
        var row = Row(player, Spend(player, request.BanquetItemUid, ItemType.ITEM_BANQUET_APPLICATION));
        var hosted = Feasts(player).Info.Count(feast => !Row(player, (int)feast.BanquetId).IsTitleRank);
        Refusal.Unless(hosted < player.Realm.Tables.Get<PlayerCommonDataTable>().row(0).MaxBanquet, ErrorCode.BanquetIsMax);
        var invited = request.InvitationUid.Select(stack => Spend(player, stack, ItemType.ITEM_BANQUET_INVITATION)).ToArray();
        var stars = invited.Select(card => Stars(player, card)).OrderDescending();
        Refusal.Unless(invited.Length <= row.Invitation.Length && invited.Except(row.FixedHeroIDs).Count() == invited.Length, ErrorCode.WrongNumber);
        Refusal.Unless(stars.Zip(row.Invitation.OrderDescending()).All(seat => seat.First <= seat.Second), ErrorCode.DataError);
        var uid = Open(player, row.ID, invited);
        player.Push(MessageId.ReqBanquetInfo, Show(player));
        player.Did(GoalType.NUM_BANQUET);
        return new CreateBanquetAck { Uid = uid };
    }

    [Answers(MessageId.ReqDeleteBanquet)]
    public static DeleteBanquetAck End(Player player, ReqDeleteBanquet request)
    {
        Refusal.Unless(player.Get<Banquets>().All.RemoveAll(feast => feast.Uid == request.Uid) > 0, ErrorCode.BanquetNotExist);
        player.Push(MessageId.ReqBanquetInfo, Feasts(player));
        return new DeleteBanquetAck { Uid = request.Uid };
    }

    /// <summary>Uses up a jar of wine. A random guest then joins the player, and another guest may leave.</summary>
    [Answers(MessageId.ReqBanquetHero)]
    public static BanquetHeroAck Toast(Player player, ReqBanquetHero request)
    {
        var feast = player.Get<Banquets>().All.Find(feast => feast.Uid == request.Uid && player.Realm.Left(feast.LeftTime) > 0) ?? throw new Refusal(ErrorCode.BanquetNotExist);
        var guests = Seated(feast);
        Refusal.Unless(guests.Length > 0, ErrorCode.BanquetNotExist);
        Bag.TakeOne(player, ItemType.ITEM_BANQUET_WINE, ErrorCode.BanquetNoWine);
        var won = guests[player.Realm.Chance.Next(guests.Length)];
        feast.Banquet[won] = true;
        var reply = new BanquetHeroAck { Uid = feast.Uid, HeroUid = Recruiting.Give(player, feast.Heros[won]).Udid };
        var remaining = Seated(feast);
        if (remaining.Length > 1)
        {
            // The last guest in the list leaves. Guests of honour and invited heroes are at the top of the list, so they stay longest.
            var last = remaining[^1];
            feast.Left[last] = true;
            reply.LeftHeroId = feast.Heros[last];
        }

        // Call Show here, not Feasts. If the last guest has just joined the player, Feasts would remove the feast from the list. The client still
        // needs the feast's data to tell the player that no guests are left.
        player.Push(MessageId.ReqBanquetInfo, Show(player));
        player.Did(GoalType.BANQUET);
        return reply;
    }

    /// <summary>
    /// Creates a feast, chooses its guests, and returns the feast's id. The guests of honour and the invited heroes always come. The other seats go
    /// to random heroes, preferably to heroes that the player doesn't have yet. Each feast has a limit for heroes with the highest number of stars.
    /// When this limit is reached, only heroes with fewer stars are added.
    /// </summary>
    public static ulong Open(Player player, int banquet, params int[] invited)
    {
        var row = Row(player, banquet);
        List<int> guests = [.. row.FixedHeroIDs.Where(id => id != 0), .. invited];
        var others = player.Realm.Tables.Get<BanquetGroupTable>().filter(guest => guest.GroupID == row.GroupID);
        while (guests.Count < row.HeroNumber)
        {
            var hasRoom = guests.Count(card => Stars(player, card) >= Recruiting.TopStars) < row.FiveStarNumber;
            others.RemoveAll(guest => guests.Contains(guest.HeroID) || (!hasRoom && Stars(player, guest.HeroID) >= Recruiting.TopStars));
            if (others.Count == 0)
                break;
            var strangers = Recruiting.Strangers(player, others, guest => Card(player, guest.HeroID).Class);
            guests.Add(player.Realm.Chance.Pick(strangers, guest => guest.Chance).HeroID);
        }

        var feast = new BanquetHeros
        {
            Uid = player.Realm.NextId(),
            BanquetId = (uint)banquet,
            Heros = { guests.Select(id => (uint)id) },
            Banquet = { new bool[guests.Count] },
            Left = { new bool[guests.Count] },
            LeftTime = player.Realm.Now + (uint)row.Time,
        };
        player.Get<Banquets>().All.Add(feast);
        return feast.Uid;
    }

    private static BanquetInfoAck Show(Player player) => new()
    {
        Info =
        {
            player.Get<Banquets>().All.Select(feast =>
            {
                var shown = feast.Clone();
                shown.LeftTime = player.Realm.Left(feast.LeftTime);
                return shown;
            }),
        },
    };

    /// <summary>Uses up one item from the bag, and returns the id of the banquet or hero that the item is for.</summary>
    private static int Spend(Player player, ulong stackId, ItemType type)
    {
        var things = Bag.Own(player, stackId, 1);
        var row = Bag.Row(player, things.Id);
        Refusal.Unless(row.Type == type, ErrorCode.ItemTypeError);
        Bag.Take(player, things, 1);
        return row.ExtraID;
    }

    private static BanquetBanquetData Row(Player player, int banquet) =>
        BanquetBanquetTableCustom.findById(player.Realm.Tables.Get<BanquetBanquetTable>(), banquet) ?? throw new Refusal(ErrorCode.BanquetNotExist);

    private static int Stars(Player player, int card) => Card(player, card).Star;

    private static HeroHeroData Card(Player player, int card) =>
        HeroHeroTableCustom.findById(player.Realm.Tables.Get<HeroHeroTable>(), card) ?? throw new Refusal(ErrorCode.NoThisHero);

    private static int[] Seated(BanquetHeros feast) => [.. Enumerable.Range(0, feast.Heros.Count).Where(i => !feast.Banquet[i] && !feast.Left[i])];
}
