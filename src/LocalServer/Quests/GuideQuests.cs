using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Court;
using Hufu.LocalServer.Heroes;
using NetMsg;
using AwardItemType = Hufu.Tables.AwardItemType;
using QuestKind = NetMsg.QuestType;

namespace Hufu.LocalServer.Quests;

/// <summary>
/// The three quests with which the tutorial explains the city hall. The first is work in the fields, the other two are battles against bandits. Until
/// the tutorial has finished with these quests, the city hall doesn't replace any quest in its list.
/// </summary>
internal static class GuideQuests
{
    /// <summary>
    /// Amount of work required by the tutorial's first quest, the one in the fields. It is so low that any hero can finish the quest alone in one
    /// round.
    /// </summary>
    private const uint FirstTarget = 20;

    private const QuestState Open = QuestState.NotAcceptQuest;
    private const QuestState Taken = QuestState.AcceptQuest;
    private const QuestState Done = QuestState.FinishQuest;
    private const QuestState Paid = QuestState.SubmitQuest;

    private static readonly QuestKind[] kinds = [QuestKind.ConstructAgriculture, QuestKind.BattleCateran, QuestKind.BattleCateran];

    /// <summary>States of the tutorial's three quests at the beginning of each lesson.</summary>
    private static readonly Dictionary<string, QuestState[]> lessons = new()
    {
        ["TutorialFirstQuest"] = [Open, Open, Open],
        ["TutorialFarming"] = [Taken, Open, Open],
        ["TutorialFirstHandIn"] = [Done, Open, Open],
        ["TutorialSecondQuest"] = [Paid, Open, Open],
        ["TutorialFirstBattle"] = [Paid, Taken, Open],
        ["TutorialSecondHandIn"] = [Paid, Done, Open],
        ["TutorialThirdQuest"] = [Paid, Paid, Open],
        ["TutorialSecondBattle"] = [Paid, Paid, Taken],
        ["TutorialSecondBattleAgain"] = [Paid, Paid, Taken],
        ["TutorialThirdHandIn"] = [Paid, Paid, Done],
    };

    public static bool AreAhead(Player player) => GuideRows.IsAhead(player, "TutorialThirdHandIn");

    public static void Offer(Player player)
    {
        var quests = kinds.Select(kind => CityHall.Offer(player, kind)).ToList();
        quests[0].City = player.Record.CampCityId;
        quests[0].Data.Agriculture.Target = FirstTarget;

        // If these three quests give too little merit for the player's first promotion, increase the rewards of the last two.
        var merits = quests.SelectMany(static quest => quest.Reward!.Items).Where(static item => item.Type == (uint)AwardItemType.CONTRIBUTION).ToList();
        var missing = (uint)Math.Max(0, GuideCareer.MeritToEarn(player) - merits.Sum(static merit => merit.Num));
        merits[^2].Num += missing / 2;
        merits[^1].Num += missing - missing / 2;
    }

    /// <summary>
    /// Picks the bandits for the tutorial's two battle quests. Their soldiers are weak against those of the player's first hero, so that the player
    /// learns which soldiers beat which.
    /// </summary>
    [Hears]
    private static void ChooseBandits(Player player, HeroJoined news)
    {
        if (!AreAhead(player) || player.Heroes.ToArray() is not [var first])
            return;
        var hunts = player.Get<QuestLog>().Quests.Where(static quest => quest is { State: Open, Data.Battle: not null }).ToList();
        foreach (var (hunt, band) in hunts.Zip(Match.PreyOf(player.Realm, Recruiting.Card(player, first).SoldierType)))
        {
            hunt.Data.Battle.EnemyTeam = (uint)band;
            BanditHunts.Begin(player, hunt);
        }
    }

    /// <summary>Completes quest steps that the player has skipped, so that the next lesson can begin.</summary>
    [Hears]
    private static void CatchUp(Player player, GuideRowAhead ahead)
    {
        if (!ahead.IsResumed || player.Record.Force == 0 || lessons.FirstOrDefault(lesson => ahead.Is(lesson.Key)).Value is not { } states)
            return;
        var log = player.Get<QuestLog>();
        var quests = log.Quests.Where(quest => !quest.IsRewardQuest).ToList();
        foreach (var (kind, state) in kinds.Zip(states))
        {
            // The player may have two quests of the same type. Take the one with more progress.
            if (quests.Where(quest => quest.Type == kind).MaxBy(static quest => quest.State) is not { } quest)
                continue;
            quests.Remove(quest);
            if (quest.State >= state)
                continue;
            if (state == Taken)
            {
                quest.State = Taken;
                BanditHunts.Begin(player, quest);
            }
            else if (state == Done)
            {
                log.Finish(quest);
            }
            else
            {
                log.End(quest, state);
            }
        }
    }

    /// <summary>
    /// Marks all completed quests of the city hall as handed in when the player skips the tutorial's last lesson about quests. The player doesn't get
    /// the awards. The city hall later replaces these quests with new ones.
    /// </summary>
    [Hears]
    private static void Clear(Player player, GuideRowDone done)
    {
        if (!done.IsSkipped || !done.Is("TutorialThirdHandIn"))
            return;
        var log = player.Get<QuestLog>();
        foreach (var quest in log.Quests.Where(static quest => !quest.IsRewardQuest && quest.State == Done).ToList())
            log.End(quest, Paid);
    }
}
