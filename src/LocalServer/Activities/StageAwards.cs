/*
 * Counts players' progress towards activity targets and pays the award for a target when the
 * client asks for it. The event handlers pass training, kills and spending through Add into player
 * attributes, and Take later compares the value from Count with the requested stage's target.
 * Rank, camp level and online time are read from the player's state instead. Reaching a target
 * pays nothing by itself.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Camp;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Activities;

/// <summary>Gives players awards for reaching targets, such as a camp level or a number of trained soldiers.</summary>
internal static class StageAwards
{
    /// <summary>Kill score that a player gets for each enemy legion in a battle they won.</summary>
    private const uint ScoreOfLegion = 100;

    [Answers(MessageId.CSGetActivityAwardReq, IsAwaited = true)]
    public static void Take(Player player, CSGetActivityAwardReq request)
    {
        var activity = (Activity)request.Id;
        player.Realm.Require(activity);
        // Activities with a daily score are handled entirely by DailyScores, so they leave before
        // a table row is read.
        if (DailyScores.TypeOf(activity) is { } type)
        {
            player.Get<DailyScores>().Take(type, request.Index);
            return;
        }
        var row = player.Realm.Row(activity);
        var (need, award) = row.Stages().At(request.Index);
        Refusal.Unless(Count(player, activity) >= need,
            activity == Activity.OnlineTime ? ErrorCode.OnlineTimeNotEnough : ErrorCode.ActivityAwardConditioinNotMeet);
        // The stage's index goes along with the activity's key, so that a claim for one stage
        // doesn't count as a claim for another.
        player.GiveOnce(award, (uint)row.AttrKey, (int)request.Index);
    }

    /// <summary>
    /// An activity without a case here is refused, even if its table row has stages.
    /// </summary>
    private static uint Count(Player player, Activity activity) => activity switch
    {
        Activity.Rank => player.Record.Rank,
        Activity.CampBase => player.Get<CampYard>().Level(CampType.BaseCamp),
        Activity.Draws => player.ReadAttribute(USER_ATTR.SVR_DAY_RAFFLE_HERO_TIMES),
        Activity.Training => player.ReadAttribute(USER_ATTR.SVR_DAY_TRAINING_SOLDIER_NUM),
        Activity.Kills => player.ReadAttribute(USER_ATTR.SVR_FOREVER_KILL_ENEMY_SCORE),
        Activity.Spending => player.ReadAttribute(USER_ATTR.SVR_FOREVER_CONSUM_NUM),
        Activity.OnlineTime => player.Get<OnlineTime>().Tell(),
        _ => throw new Refusal(ErrorCode.ActivityNotExist),
    };

    [Hears]
    private static void CountDeed(Player player, Deed deed)
    {
        if (deed.Kind == GoalType.CAMP_SOLDIERS)
            Add(player, Activity.Training, USER_ATTR.SVR_DAY_TRAINING_SOLDIER_NUM, deed.Amount);
        else if (deed.Kind == GoalType.BORDER_ATTACK_SOLDIERS)
            Add(player, Activity.Kills, USER_ATTR.SVR_FOREVER_KILL_ENEMY_SCORE, deed.Amount);
        else if (deed.Kind == GoalType.SHOP_GOLD_COST)
            Add(player, Activity.Spending, USER_ATTR.SVR_FOREVER_CONSUM_NUM, deed.Amount);
    }

    [Hears]
    private static void CountVictory(Player player, BattleEnded news)
    {
        // A win over 3 legions adds 3 * 100 = 300, while a kill in a siege adds 1.
        if (news.IsWin)
            Add(player, Activity.Kills, USER_ATTR.SVR_FOREVER_KILL_ENEMY_SCORE, (uint)news.Battle.Enemies.Count * ScoreOfLegion);
    }

    [Hears]
    private static void CountSiege(Realm realm, SiegeEnded news)
    {
        foreach (var fighter in news.Field.Fighters)
        {
            // The event belongs to the realm, so the ruler is looked up by id. Fighters without a
            // ruler are skipped.
            if (fighter.Kills > 0 && realm.Rulers.Find(fighter.UserId) is { } ruler)
                Add(ruler, Activity.Kills, USER_ATTR.SVR_FOREVER_KILL_ENEMY_SCORE, (uint)fighter.Kills);
        }
    }

    [Hears]
    private static void BeginAnew(Player player, NewDay news)
    {
        if (!news.IsNewWeek)
            return;
        // Despite their names, both totals start again from nothing each week.
        player.Clear(USER_ATTR.SVR_FOREVER_KILL_ENEMY_SCORE);
        player.Clear(USER_ATTR.SVR_FOREVER_CONSUM_NUM);
    }

    private static void Add(Player player, Activity activity, uint key, uint amount)
    {
        // Progress made while the activity isn't running is not made up later.
        if (!player.IsComputer && player.Realm.Runs(activity))
            player.AddToAttribute(key, amount);
    }
}
