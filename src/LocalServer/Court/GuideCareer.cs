using Hufu.LocalServer.Account;
using Hufu.LocalServer.Shop;
using Hufu.Tables;

namespace Hufu.LocalServer.Court;

/// <summary>
/// Makes sure that a new player gets their first promotion and their first salary during the tutorial. Also gives an office to a player who has none.
/// </summary>
internal static class GuideCareer
{
    private const int Rank = 2;
    private const uint Office = 1;

    /// <summary>Returns how much more merit a new player needs for their first promotion. They get this promotion during the tutorial.</summary>
    public static long MeritToEarn(Player player) =>
        Math.Max(0L, (player.Realm.Tables.Get<TitleRankTable>().findByLevel(Rank)?.Exp ?? 0) - player.Record.Contribution);

    [Hears]
    private static void Prepare(Player player, GuideRowAhead ahead)
    {
        var record = player.Record;
        if (ahead.Is("TutorialTitle"))
            record.Contribution += (uint)MeritToEarn(player);
        if (!ahead.IsResumed || !GuideRows.IsBehind(player, "TutorialTitle"))
            return;
        record.Rank = Math.Max(record.Rank, Rank);
        if (record.Title == 0)
            player.Get<Career>().Appoint(Office);
    }

    /// <summary>Gives the player their first salary at the end of the lesson about salaries. Later salaries arrive by mail.</summary>
    [Hears]
    private static void Pay(Player player, GuideRowDone done)
    {
        if (!done.Is("TutorialSalary") || player.Realm.Tables.Get<TitleTitleTable>().findById((int)Math.Max(Office, player.Record.Title)) is not { } office)
            return;
        foreach (var good in Treasury.Reckon(player, office.AwardID).Items)
            player.GiveQuietly(good);
    }
}
