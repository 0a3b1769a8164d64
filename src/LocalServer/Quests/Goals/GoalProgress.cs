using Hufu.LocalServer.Account;
using Hufu.LocalServer.Camp;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Quests;

/// <summary>
/// A player's progress in the goals, which are grouped into chapters. Each goal gives an award. When the player has collected the awards of all goals
/// in a chapter, they can also collect the chapter's own award. Then the next chapter begins.
/// </summary>
internal sealed class GoalProgress : RulerPart, IPushed<GoalProgress>
{
    /// <summary>Value of <see cref="ChapterData.Awardflag"/> if the player can collect the chapter's award now.</summary>
    private const uint AwardWaits = 1;

    /// <summary>Value of <see cref="ChapterData.Awardflag"/> if the player has already collected the chapter's award.</summary>
    private const uint AwardTaken = 2;

    /// <summary>Ids of the current chapter's goals for which the player has already collected the award.</summary>
    private readonly List<int> claimed = [];

    /// <summary>
    /// Highest progress that the player has reached in each goal of the current chapter, by the goal's id. It never decreases, even if a hero leaves.
    /// </summary>
    private readonly Dictionary<int, uint> counted = [];

    /// <summary>Number of completed chapters.</summary>
    public int Chapter { get; set; }

    public List<GoalGoalsData> Goals => [.. Row.Goals.Select(id => GoalGoalsCustom.findById(Realm.Tables.Get<GoalGoalsTable>(), id)).OfType<GoalGoalsData>()];

    /// <summary>First completed goal whose award wasn't collected yet. The main screen shows it.</summary>
    public GoalGoalsData? FirstDue => Goals.Find(IsDue);

    private List<GoalChapterData> Chapters => Realm.Tables.Get<GoalChapterTable>().filter(chapter => chapter.Type == ChapterType.NOMAL);

    private GoalChapterData Row => Chapters[Math.Min(Chapter, Chapters.Count - 1)];

    private bool IsThrough => Chapter >= Chapters.Count;

    private uint AwardFlag
    {
        get
        {
            if (IsThrough)
                return AwardTaken;
            return Goals.TrueForAll(IsClaimed) ? AwardWaits : 0;
        }
    }

    public ChapterData ShowChapter() => new()
    {
        Type = (uint)Row.Type,
        Currentid = (uint)Row.ID,
        Awardflag = AwardFlag,
        Finishids = { Goals.Where(IsClaimed).Select(goal => (uint)goal.ID) },
    };

    public GoalAck ShowGoals() => new() { GoalId = { Goals.Select(goal => (uint)goal.ID) }, Progress = { Goals.Select(Reached) } };

    public void Claim(GoalGoalsData goal)
    {
        Refusal.Unless(!IsClaimed(goal), ErrorCode.AwardAlreadyGet);
        Refusal.Unless(IsDue(goal), ErrorCode.TargetUnfinished);
        claimed.Add(goal.ID);
        Player.Give(Treasury.Reckon(Player, goal.AwardID));
    }

    /// <summary>Gives the chapter's award and begins the next chapter.</summary>
    /// <returns>The state of the completed chapter.</returns>
    public ChapterData Close()
    {
        var closed = ShowChapter();
        Refusal.Unless(closed.Awardflag == AwardWaits, IsThrough ? ErrorCode.AwardAlreadyGet : ErrorCode.TargetUnfinished);
        var award = Treasury.Reckon(Player, Row.Award);
        Chapter++;
        claimed.Clear();
        counted.Clear();
        Player.Give(award);
        closed.Awardflag = AwardTaken;
        return closed;
    }

    public void Push(GoalProgress before)
    {
        if (counted.Any(goal => goal.Value != before.counted.GetValueOrDefault(goal.Key)))
            Player.Push(MessageId.ReqGoal, ShowGoals());
    }

    /// <summary>
    /// Makes sure that the player can collect an award in two lessons of the tutorial. Before the lesson TutorialChapter, completes one goal, so that
    /// the player can collect the goal's award. Before the lesson TutorialStarAward, completes all goals of the current chapter, so that the player
    /// can collect the chapter's award.
    /// </summary>
    [Hears]
    private static void Fulfil(Player player, GuideRowAhead ahead)
    {
        var own = player.Get<GoalProgress>();
        if (ahead.Is("TutorialChapter") && own.FirstDue == null && own.Goals.Find(goal => !own.IsClaimed(goal)) is { } next)
            own.counted[next.ID] = (uint)next.Parameter;
        if (!ahead.Is("TutorialStarAward"))
            return;
        foreach (var goal in own.Goals.Where(goal => !own.IsClaimed(goal)).ToArray())
        {
            own.counted[goal.ID] = (uint)goal.Parameter;
            own.claimed.Add(goal.ID);
            foreach (var good in Treasury.Reckon(player, goal.AwardID).Items)
                player.GiveQuietly(good);
        }
    }

    [Hears]
    private static void Count(Player player, Deed news) => Count(player);

    [Hears]
    private static void Count(Player player, HeroGrown news) => Count(player);

    [Hears]
    private static void Count(Player player, BuildingRaised news) => Count(player);

    private static void Count(Player player)
    {
        if (!player.IsPresent)
            return;
        var own = player.Get<GoalProgress>();
        foreach (var goal in own.Goals)
            own.counted[goal.ID] = own.Reached(goal);
    }

    private bool IsClaimed(GoalGoalsData goal) => IsThrough || claimed.Contains(goal.ID);

    private bool IsDue(GoalGoalsData goal) => !IsClaimed(goal) && Reached(goal) >= goal.Parameter;

    private uint Reached(GoalGoalsData goal) => Math.Min((uint)goal.Parameter, Math.Max(counted.GetValueOrDefault(goal.ID), Measure(goal.Type)));

    /// <summary>Returns the player's progress towards goals of this type, for example the level of a building or the player's rank.</summary>
    private uint Measure(GoalType kind) => kind switch
    {
        GoalType.CAMP_BASE => Player.Get<CampYard>().Level(CampType.BaseCamp),
        GoalType.CAMP_MARKET => Player.Get<CampYard>().Level(CampType.MarketCamp),
        GoalType.CAMP_FARMLAND => Player.Get<CampYard>().Level(CampType.FarmlandCamp),
        GoalType.CAMP_BARRACK => Player.Get<CampYard>().Level(CampType.BarrackCamp),
        GoalType.CAMP_ARMORY => Player.Get<CampYard>().Level(CampType.ArmoryCamp),
        GoalType.RANK => Player.Record.Rank,
        GoalType.CHECK_HAS_GUILD => Math.Max(Player.Record.GuildId == 0 ? 0u : 1, Player.Get<Deeds>().Ever(kind)),
        GoalType.CHECK_HERO_LV => Player.Heroes.Max(hero => (uint?)hero.Level) ?? 0,
        GoalType.CHECK_HERO_STAR_LV => Player.Heroes.Max(hero => (uint?)hero.StarLevel) ?? 0,
        _ => Player.Get<Deeds>().Ever(kind),
    };
}
