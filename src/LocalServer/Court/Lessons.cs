using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Court;

/// <summary>Tracks how many lessons a player has left today and until when each teacher is busy.</summary>
internal sealed class Lessons : RulerPart, IPushed<Lessons>
{
    private readonly Dictionary<uint, uint> busyUntil = [];

    public int Order => RecordOrder.Belongings;

    public UserLearnVsCDAck Show() => Show(busyUntil.Where(teacher => Realm.Left(teacher.Value) > 0));

    /// <summary>
    /// Call this when the player takes a lesson from a hero or fights a practice duel against them. Both use up one of the player's lessons, and the
    /// hero is busy for a while.
    /// </summary>
    public void Spend(uint heroClass)
    {
        RequireFree(heroClass);
        Player.SetAttribute(USER_ATTR.CLI_FOREVER_LEARN_TIMES, Player.ReadAttribute(USER_ATTR.CLI_FOREVER_LEARN_TIMES) - 1);
        busyUntil[heroClass] = Realm.Now + (uint)Player.Get<Friendships>().Terms(heroClass).TeacherLearnCD;
        Player.Did(GoalType.VISIT_HERO);
    }

    /// <summary>Refuses the request if the hero is busy or the player has no lessons left.</summary>
    public void RequireFree(uint heroClass)
    {
        Refusal.Unless(Realm.Left(busyUntil.GetValueOrDefault(heroClass)) == 0, ErrorCode.DoTaskHeroInCD);
        Refusal.Unless(Player.ReadAttribute(USER_ATTR.CLI_FOREVER_LEARN_TIMES) > 0, ErrorCode.LearnTimesNotEnough);
    }

    /// <summary>Makes a busy teacher available again. The price rises with each use on the same day.</summary>
    public void BuyOff(uint heroClass, QuestQuestCommonInfoData prices)
    {
        if (Realm.Left(busyUntil.GetValueOrDefault(heroClass)) == 0)
            return;
        var price = prices.LearnCDCostStart + Player.ReadAttribute(USER_ATTR.SVR_DAY_CLEAR_TEACHER_TIMES) * prices.CostGrownup;
        Player.Pay(prices.LearnCDCostType, (uint)Math.Min(price, prices.LearnCDCostMax));
        Player.AddToAttribute(USER_ATTR.SVR_DAY_CLEAR_TEACHER_TIMES, 1);
        busyUntil[heroClass] = 0;
    }

    public void Push(Lessons before)
    {
        var changed = Show(busyUntil.Where(teacher => before.busyUntil.GetValueOrDefault(teacher.Key) != teacher.Value));
        if (changed.CdInfo.Count > 0)
            Player.Push(MessageId.ReqUserLearnVsCD, changed);
    }

    [Answers(MessageId.ReqUserLearnVsCD)]
    private static UserLearnVsCDAck List(Player player) => player.Get<Lessons>().Show();

    [Hears]
    private static void GrantFirst(Player player, Entering news)
    {
        if (player.Get<RulerAttributes>().All.Find(USER_ATTR.CLI_FOREVER_LEARN_TIMES) == null)
            FillUp(player);
    }

    [Hears]
    private static void GrantDaily(Player player, NewDay news) => FillUp(player);

    private static void FillUp(Player player)
    {
        var daily = (uint)(player.Realm.Tables.Get<PlayerCommonDataTable>().find(_ => true)?.HeroLearnTimes ?? 0);
        player.SetAttribute(USER_ATTR.CLI_FOREVER_LEARN_TIMES, Math.Max(daily, player.ReadAttribute(USER_ATTR.CLI_FOREVER_LEARN_TIMES)));
    }

    private UserLearnVsCDAck Show(IEnumerable<KeyValuePair<uint, uint>> teachers) =>
        new() { CdInfo = { teachers.Select(teacher => new UserLearnVsCDInfo { HeroClass = teacher.Key, UserLearnVsCD = Realm.Left(teacher.Value) }) } };
}
