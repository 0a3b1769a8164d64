/*
 * Renews arena attempts and pays arena awards. Entering gives attempts to players who have no
 * record of them, and NewDay resets them and mails the award for the current rank. Claim pays
 * activity awards on request, once per stage until the stage's own attribute is 0 again.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Social;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Arena;

/// <summary>The arena's daily routine: new attempts, awards for activity, and a letter with the award for the player's rank.</summary>
internal static class ArenaDays
{
    private const uint Attempts = 5;

    [Answers(MessageId.CSGetArenaAward)]
    private static SCGetArenaAwardAck Claim(Player player, CSGetArenaAward request)
    {
        var stage = player.Realm.Tables.Get<PvpActiveAwardTable>().find(row => row.Active == request.Score) ?? throw new Refusal(ErrorCode.WrongNumber);
        Refusal.Unless(player.ReadAttribute(USER_ATTR.SVR_DAY_ARENA_SCORE_KEY) >= stage.Active, ErrorCode.WrongNumber);
        Refusal.Unless(player.ReadAttribute((uint)stage.Key) == 0, ErrorCode.ArenaAwardGived);
        player.SetAttribute((uint)stage.Key, 1);
        player.Give(Treasury.Reckon(player, stage.AwardID));
        return new SCGetArenaAwardAck();
    }

    [Hears]
    private static void GrantFirst(Player player, Entering news)
    {
        // Looks for a missing attribute, not for 0. Otherwise a player with no attempts left would
        // get 5 more by entering again.
        if (player.Get<RulerAttributes>().All.Find(USER_ATTR.SVR_DAY_ARENA_TIMES_KEY) == null)
            player.SetAttribute(USER_ATTR.SVR_DAY_ARENA_TIMES_KEY, Attempts);
    }

    [Hears]
    private static void Turn(Player player, NewDay news)
    {
        if (player.IsComputer)
            return;
        player.SetAttribute(USER_ATTR.SVR_DAY_ARENA_TIMES_KEY, Attempts);
        var realm = player.Realm;
        var rank = player.Peek<ArenaPlace>().Rank;
        // The upper bound is exclusive: limits of 2 and 4 cover ranks 2 and 3. Without a matching
        // band there is no letter, but the attempts are already renewed.
        if (realm.Tables.Get<PvpRankAwardTable>().find(row => rank >= row.Rank[0] && rank < row.Rank[1]) is not { } band)
            return;
        // 3 paid days bring 3 letters, all for the same rank.
        for (var day = 0; day < news.PaidDays; day++)
        {
            player.Get<MailBox>().Receive(
                MailType.SystemMail,
                realm.Say("Master of the Arena", "比武司"),
                realm.Say("The pay of your rank", "比武排名奖励"),
                realm.Say($"You held rank {rank} in the arena when the day turned.", $"今日结算时，您在比武排行中位列第{rank}名。"),
                Treasury.Reckon(player, band.AwardID));
        }
    }
}
