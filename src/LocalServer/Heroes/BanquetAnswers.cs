using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Heroes;

/// <summary>Answers about feasts, where a toast wins one of the guests for the ruler.</summary>
internal static class BanquetAnswers
{
    [Answers(MessageId.ReqBanquetInfo)]
    public static BanquetInfoAck Feasts(Player player) => new()
    {
        Info =
        {
            player.Get<Banquets>().All.Where(feast => player.Realm.Left(feast.LeftTime) > 0).Select(feast =>
            {
                var shown = feast.Clone();
                shown.LeftTime = player.Realm.Left(feast.LeftTime);
                return shown;
            }),
        },
    };

    /// <summary>Costs a jar of wine. Whoever sits longest without being toasted goes home.</summary>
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
        if (Seated(feast) is [var first, _, ..])
        {
            feast.Left[first] = true;
            reply.LeftHeroId = feast.Heros[first];
        }
        player.Push(MessageId.ReqBanquetInfo, Feasts(player));
        player.Did(GoalType.BANQUET);
        return reply;
    }

    public static void Open(Player player, int banquet)
    {
        var row = BanquetBanquetTableCustom.findById(player.Realm.Tables.Get<BanquetBanquetTable>(), banquet)!;
        var invited = player.Realm.Tables.Get<BanquetGroupTable>().filter(guest => guest.GroupID == row.GroupID).Select(guest => guest.HeroID).ToArray();
        player.Realm.Chance.Shuffle(invited);
        var guests = row.FixedHeroIDs.Where(id => id != 0).Concat(invited).Distinct().Take(row.HeroNumber).Select(id => (uint)id).ToArray();
        player.Get<Banquets>().All.Add(new BanquetHeros
        {
            Uid = player.Realm.NextId(),
            BanquetId = (uint)banquet,
            Heros = { guests },
            Banquet = { new bool[guests.Length] },
            Left = { new bool[guests.Length] },
            LeftTime = player.Realm.Now + (uint)row.Time,
        });
    }

    private static int[] Seated(BanquetHeros feast) => [.. Enumerable.Range(0, feast.Heros.Count).Where(i => !feast.Banquet[i] && !feast.Left[i])];
}
