using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Activities;

/// <summary>Daily scores for border fights, gathering, forging and sieges, and the awards that the player has collected for them.</summary>
internal sealed class DailyScores : RulerPart
{
    private readonly List<uint> taken = [];

    public static DailyScoreType? TypeOf(Activity activity) => activity switch
    {
        Activity.BorderScore => DailyScoreType.BORDER_KILL,
        Activity.ResourceScore => DailyScoreType.FORCE_RESOURCE,
        Activity.WeaponScore => DailyScoreType.WEAPON,
        Activity.WarScore => DailyScoreType.WORLD_WAR,
        _ => null,
    };

    [Answers(MessageId.CSDailyScoreAward)]
    public static DailyScoreAwardNtf Taken(Player player) => new() { Id = { player.Get<DailyScores>().taken } };

    /// <summary>Gives the player an award for a daily score. Refused if the score is too low or the player already has the award.</summary>
    /// <param name="place">Index of the award among those for this type of score.</param>
    public void Take(DailyScoreType type, uint place)
    {
        var row = Realm.Tables.Get<ActivityDailyScoreAwardTable>().filter(row => row.TYPE == type).At(place);
        Refusal.Unless(Player.ReadAttribute(KeyOf(type)) >= row.TargetScore, ErrorCode.ActivityAwardConditioinNotMeet);
        Refusal.Unless(!taken.Contains((uint)row.ID), ErrorCode.ActivityAwardAlreadyGet);
        taken.Add((uint)row.ID);
        Player.Give(Treasury.Reckon(Player, row.Award));
    }

    private static uint KeyOf(DailyScoreType type) => USER_ATTR.SVR_DAY_DAILY_SCORE_BORDER_KILL + (uint)(type - DailyScoreType.BORDER_KILL);

    [Hears]
    private static void Count(Player player, Deed deed)
    {
        Activity? counted = deed.Kind switch
        {
            GoalType.BORDER_ATTACK_SOLDIERS => Activity.BorderScore,
            >= GoalType.GATHER_PROVISION_NUM and <= GoalType.GATHER_IRON_NUM => Activity.ResourceScore,
            >= GoalType.EQUIP_FORGE and <= GoalType.EQUIP_RESET => Activity.WeaponScore,
            GoalType.WORLD_WAR_EXPLOIT => Activity.WarScore,
            _ => null,
        };
        if (counted is not { } activity || player.IsComputer || !player.Realm.Runs(activity))
            return;
        if (player.Realm.Tables.Get<ActivityDailyScoreTable>().find(row => row.TYPE == TypeOf(activity)) is { } rule)
            player.AddToAttribute(KeyOf(rule.TYPE), (uint)rule.Formula(new DailyScoreExpressionData { num = int.CreateSaturating(deed.Amount) }));
    }

    [Hears]
    private static void BeginAnew(Player player, NewDay news) => player.Get<DailyScores>().taken.Clear();
}
