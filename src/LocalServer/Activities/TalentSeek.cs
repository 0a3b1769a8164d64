using System.Numerics;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Activities;

/// <summary>
/// The talent search. Each week has some targets with an award each. A player who collects all awards of a week also gets the week's hero. Heroes of
/// past weeks can be bought.
/// </summary>
internal sealed class TalentSeek : RulerPart
{
    /// <summary>
    /// The actions that count in the talent search. The first one belongs to the condition with id 1, the second one to the condition with id 2, and
    /// so on.
    /// </summary>
    private static readonly GoalType[] counted =
        [GoalType.QUEST, GoalType.FEAST, GoalType.PVP_TIMES, GoalType.ADVANTURE, GoalType.RESOURCE_ANY, GoalType.CAMP_SOLDIERS];

    /// <summary>
    /// Number of the round in which the player's awards were last reset. A round ends when all weeks of the talent search are over. In the next
    /// round, the player can collect all awards again.
    /// </summary>
    private int notedRound;

    private TalentSeekWeekTable Weeks => Realm.Tables.Get<TalentSeekWeekTable>();

    private TalentSeekConditionTable Conditions => Realm.Tables.Get<TalentSeekConditionTable>();

    private int WeeksPlayed => Realm.Calendar.WeeksBetween(Player.Record.RegTime, Realm.Now);

    /// <summary>Number of the current round, counted from 0. After the last week of the table, a new round begins with the first week.</summary>
    private int Round => WeeksPlayed / Weeks.NumRows;

    private TalentSeekWeekData Week => Weeks.row(WeeksPlayed % Weeks.NumRows);

    [Answers(MessageId.CSGetTalentSeekStartTime)]
    public static SCGetTalentSeekStartTime Start(Player player)
    {
        var seek = player.Get<TalentSeek>();
        return new SCGetTalentSeekStartTime { Timestamp = player.Realm.Calendar.StartOfWeek(player.Record.RegTime, seek.Round * seek.Weeks.NumRows) };
    }

    [Answers(MessageId.CSGetTalentSeekAward)]
    public static SCGetTalentSeekAwardAck Take(Player player, CSGetTalentSeekAward request)
    {
        player.Realm.Require(Activity.TalentSeek);
        player.Get<TalentSeek>().Take(request.Ops);
        return new SCGetTalentSeekAwardAck();
    }

    [Answers(MessageId.CSBuyTalentSeekAward)]
    public static SCBuyTalentSeekAwardAck Buy(Player player, CSBuyTalentSeekAward request)
    {
        player.Realm.Require(Activity.TalentSeek);
        player.Get<TalentSeek>().Buy(request.Week);
        return new SCBuyTalentSeekAwardAck();
    }

    [Hears]
    private static void Count(Player player, Deed deed)
    {
        var id = Array.IndexOf(counted, deed.Kind) + 1;
        if (id > 0 && !player.IsComputer && player.Realm.Tables.Get<TalentSeekConditionTable>().find(row => row.ID == id) is { } condition)
            player.AddToAttribute((uint)condition.AttrKey, deed.Amount);
    }

    [Hears]
    private static void BeginAnew(Player player, NewDay news)
    {
        if (!news.IsNewWeek)
            return;
        var seek = player.Get<TalentSeek>();
        seek.Conditions.each(condition => player.Clear((uint)condition.AttrKey));
        if (seek.notedRound == seek.Round)
            return;
        seek.notedRound = seek.Round;
        foreach (var week in seek.Weeks)
        {
            player.Clear((uint)week.AwardKey);
            player.Clear((uint)week.WeekAwardKey);
        }
    }

    private int Missed(TalentSeekWeekData week) => week.Conditions.Length - BitOperations.PopCount(Player.ReadAttribute((uint)week.AwardKey));

    /// <summary>Gives the award for one of the week's targets. With the last award of the week, the player also gets the week's hero.</summary>
    private void Take(uint place)
    {
        var week = Week;
        var id = week.Conditions.At(place);
        var condition = Conditions.find(row => row.ID == id) ?? throw new Refusal(ErrorCode.ActivityNotExist);
        Refusal.Unless(Player.ReadAttribute((uint)condition.AttrKey) >= week.Targets[place], ErrorCode.WeekAwardCanNotGet);
        Refusal.Unless(!Player.HasBit((uint)week.AwardKey, (int)place), ErrorCode.AwardAlreadyGet);
        Player.SetBit((uint)week.AwardKey, (int)place);
        var award = Treasury.Reckon(Player, week.AwardID[place]);
        if (Missed(week) == 0)
        {
            Player.SetAttribute((uint)week.WeekAwardKey, 1);
            award.Items.Add(Treasury.Reckon(Player, week.WeekAwardID).Items);
        }
        Player.Give(award);
    }

    /// <summary>
    /// Buys the hero of a past week with activity points. Each award that the player collected in that week lowers the price. If the design tables
    /// allow it, gold replaces missing points.
    /// </summary>
    private void Buy(uint id)
    {
        var week = Weeks.find(row => row.ID == id && row.ID < Week.ID) ?? throw new Refusal(ErrorCode.WeekAwardCanNotGet);
        Refusal.Unless(!Player.HasBit((uint)week.WeekAwardKey, 0), ErrorCode.AwardAlreadyGet);
        var price = (uint)Math.Ceiling(Missed(week) * week.WeekAwardPrice / (double)week.Conditions.Length);
        var points = Math.Min(price, Player.ReadAttribute(USER_ATTR.SVR_FOREVER_HUO_YUE_CURRENT));
        Refusal.Unless(points == price || Player.Parameter(ActivityParameter.TALENT_SEEK_USEGOLD) is [1], ErrorCode.HuoYueNotEnough);
        Player.Pay(CurrencyType.USER_ATTR, points, USER_ATTR.SVR_FOREVER_HUO_YUE_CURRENT);
        Player.Pay(CurrencyType.GOLD, (uint)(Realm.Tables.Get<TalentSeekStartTimeTable>().row(0).Exchange * (price - points)));
        Player.GiveOnce((uint)week.WeekAwardID, (uint)week.WeekAwardKey);
    }
}
