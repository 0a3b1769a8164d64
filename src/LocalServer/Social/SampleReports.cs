/*
 * Fills the mailbox of a sample player with battle reports until it holds a fixed number of them.
 * The handler counts the reports already there and creates the missing ones by cycling through a
 * small table of texts, each report an hour older than the one before.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;
using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>Gives older battle reports to the sample player, who is used in tests and screenshots.</summary>
internal static class SampleReports
{
    /// <summary>
    /// The total to reach, including battle reports that the mailbox already has, not the number to
    /// add.
    /// </summary>
    private const int Kept = 24;

    private static readonly (MailType Type, string English, string Chinese, string EnglishText, string ChineseText)[] kinds =
    [
        (MailType.BattleResourcesSoldierMail, "The lumber camp is ours", "拿下伐木场",
            "The guards ran at the first charge. Your men are felling trees.", "守军一触即溃，我部已开始伐木。"),
        (MailType.BattleBorderMail, "A quiet night at the border", "边境一夜无事",
            "Our patrol has met nobody but two lost merchants.", "巡逻队一路平安，只遇见两名迷路的商人。"),
        (MailType.BattleForceResourceMail, "Beaten back from the mine", "矿场失利",
            "Their crossbows held the slope. We have brought the wounded home.", "敌弩据守山坡，我军携伤员撤回。"),
        (MailType.BattleLegionInvasionMail, "Raiders at the ford", "渡口遇袭",
            "They came at dawn and left without their banners.", "贼兵拂晓来犯，弃旗而逃。"),
    ];

    /// <summary>
    /// Runs late because it counts what is in the mailbox. A handler that added battle reports
    /// afterwards would push the total above Kept.
    /// </summary>
    [Hears(Order = SampleRuler.Late)]
    private static void Pile(Player player, SampleRuler sample)
    {
        var box = player.Get<MailBox>();
        var realm = player.Realm;
        // Starts at the present count: with 1 report in the box, number runs from 1 to 23 and adds
        // 23 reports. With 24 or more, nothing is added.
        for (var number = box.Heads.Count(static head => head.Type > MailType.BattleMailStart); number < Kept; number++)
        {
            var kind = kinds[number % kinds.Length];
            // The age grows with the number: 1 gives 27 hours and 23 gives 49 hours.
            box.Receive(
                kind.Type, realm.Say("A Scout", "斥候"), realm.Say(kind.English, kind.Chinese), realm.Say(kind.EnglishText, kind.ChineseText),
                age: TimeSpan.FromHours(26 + number), isRead: true);
        }
    }
}
