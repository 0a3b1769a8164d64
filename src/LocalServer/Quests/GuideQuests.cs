using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Court;
using Hufu.LocalServer.Heroes;
using NetMsg;
using AwardItemType = Hufu.Tables.AwardItemType;
using QuestKind = NetMsg.QuestType;

namespace Hufu.LocalServer.Quests;

/// <summary>
/// The quests with which the guide teaches the work of the city hall: one on the fields, two against bandits. Until it has shown them
/// all, the table stays as it is.
/// </summary>
internal static class GuideQuests
{
    /// <summary>What the fields ask for, which any hero alone achieves in one go.</summary>
    private const uint FirstTarget = 20;

    private const QuestState Open = QuestState.NotAcceptQuest;
    private const QuestState Taken = QuestState.AcceptQuest;
    private const QuestState Done = QuestState.FinishQuest;
    private const QuestState Paid = QuestState.SubmitQuest;

    private static readonly QuestKind[] kinds = [QuestKind.ConstructAgriculture, QuestKind.BattleCateran, QuestKind.BattleCateran];

    /// <summary>How far each of them is when a lesson begins.</summary>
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

        // The guide goes on with the rank that they earn together: both hunts bring the same, and so what the first quest leaves open.
        var merits = quests.SelectMany(static quest => quest.Reward!.Items).Where(static item => item.Type == (uint)AwardItemType.CONTRIBUTION).ToList();
        var missing = (uint)Math.Max(0, GuideCareer.MeritToEarn(player) - merits.Sum(static merit => merit.Num));
        merits[^2].Num += missing / 2;
        merits[^1].Num += missing - missing / 2;
    }

    /// <summary>The guide teaches which soldiers beat which: whomever the player has chosen as his first hero, both hunts are after men whom that hero's beat.</summary>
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

    /// <summary>In the running game the player himself brings them so far.</summary>
    [Hears]
    private static void CatchUp(Player player, GuideRowAhead ahead)
    {
        if (!ahead.IsResumed || player.Record.Force == 0 || lessons.FirstOrDefault(lesson => ahead.Is(lesson.Key)).Value is not { } states)
            return;
        var log = player.Get<QuestLog>();
        var quests = log.Quests.Where(quest => !quest.IsRewardQuest).ToList();
        foreach (var (kind, state) in kinds.Zip(states))
        {
            // Of two of a kind he may have taken either first.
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

    /// <summary>Whoever is spared the lessons finds none of their quests left on his table.</summary>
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
