/*
 * Scores a group of heroes against a condition from the task's table row and starts the adventure
 * only if the score suffices. Send stores the score, the start time and the heroes' ids in the
 * adventure, and gives each hero a cooldown. Hasten and Name depend on this stored state: Hasten
 * charges for the time left, clears the cooldowns and ends the adventure, while Name reports the
 * heroes of running adventures as busy.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using Adventure = NetMsg.NewAdvEventData;

namespace Hufu.LocalServer.Quests;

/// <summary>Handles the adventures in which the player sends heroes away on a task. The score depends on how well the heroes fit the task.</summary>
internal static class Governing
{
    private const int MostHeroes = 5;

    /// <summary>Sends heroes on a task. They aren't available for other tasks until it is done.</summary>
    public static void Send(Player player, Adventure adventure, IReadOnlyList<ulong> ids)
    {
        var realm = player.Realm;
        var row = player.Get<Adventures>().Row(adventure);
        // A repeated id is refused because the same hero would otherwise count twice in the score.
        Refusal.Unless(ids.Count is > 0 and <= MostHeroes && ids.Distinct().Count() == ids.Count, ErrorCode.WrongNumber);
        var heroes = ids.Select(id => HeroAnswers.Own(player, id)).ToArray();
        // The limit applies to the sum of the cooldowns, not to each hero: two heroes with 40
        // seconds left each are refused.
        Refusal.Unless(heroes.Sum(hero => realm.Left(hero.NewadvcdTime)) < GameCalendar.Minute, ErrorCode.DoTaskHeroInCD);

        // If a task has several conditions, only the last one counts.
        var score = Math.Min(row.MaxScore, Score(player, heroes, row.Target[^1]));
        // This is the last check. Changes start only below it, so a refused request leaves the
        // adventure and the heroes as they were.
        Refusal.Unless(score >= row.MinScore, ErrorCode.NotMeetingRequirements);
        adventure.State = Adventures.Underway;
        adventure.Dt = realm.Now;
        adventure.Score = score;
        foreach (var hero in heroes)
        {
            hero.NewadvcdTime = realm.Now + (uint)row.CompletionTime;
            adventure.Hids.Add(hero.Udid);
            adventure.Heros.Add(new simHero { Hid = (int)hero.Id, Lv = (int)hero.Level });
        }
    }

    /// <summary>Finishes a task at once. The price depends on the number of minutes that the task would still take.</summary>
    [Answers(MessageId.ClearEventCdReq, IsAwaited = true)]
    private static void Hasten(Player player, ClearEventCdReq request)
    {
        var own = player.Get<Adventures>();
        var adventure = own.Own((int)request.Wid, (int)request.Eid);
        Refusal.Unless(adventure is { State: Adventures.Underway, Hids.Count: > 0 }, ErrorCode.StatusISNotDoing);
        var price = player.Realm.Rules();
        var minutes = GameCalendar.MinutesBegun(player.Realm.Left(own.EndOf(adventure)));
        player.Pay(price.ClearCDCostType, (uint)price.ClearCDCostMoney * minutes);
        // OfType drops null results, so an id without a matching hero is skipped.
        foreach (var hero in adventure.Hids.Select(player.Heroes.Find).OfType<HeroInfo>())
            hero.NewadvcdTime = 0;
        // Passes on the score stored by Send, so changes to the heroes since then don't count.
        own.EndAndTell(adventure, Adventures.Finished, adventure.Score);
    }

    [Hears]
    private static void Name(Player player, BusyHeroes busy) =>
        busy.Ids.UnionWith(player.Get<Adventures>().All.Where(adventure => adventure.State == Adventures.Underway).SelectMany(adventure => adventure.Hids));

    /// <summary>
    /// The condition holds numbers separated by semicolons: the demand, the wanted value and, for
    /// Hero and Sex, the points to award. For other demands, the wanted value is the total that
    /// earns FullScore: 150 of 200 gives three quarters of it, rounded down. A higher total exceeds
    /// FullScore until Send caps it.
    /// </summary>
    private static int Score(Player player, HeroInfo[] heroes, string condition)
    {
        var numbers = Array.ConvertAll(condition.Split(';'), int.Parse);
        var demand = (GovernanceDemand)numbers[0];
        var wanted = numbers[1];
        var classes = heroes.Select(hero => player.Realm.Tables.Get<HeroHeroClassTable>().findById(Recruiting.Card(player, hero).Class)!);
        return demand switch
        {
            GovernanceDemand.Hero => classes.Any(row => row.ID == wanted) ? numbers[2] : 0,
            GovernanceDemand.Sex => classes.All(row => (int)row.Sex == wanted) ? numbers[2] : 0,
            _ => (int)(heroes.Sum(hero => Worth(player, hero, demand)) / (float)wanted * Adventures.FullScore),
        };
    }

    private static int Worth(Player player, HeroInfo hero, GovernanceDemand demand)
    {
        var card = Recruiting.Card(player, hero);
        // Any demand without its own case is measured by the hero's power.
        return demand switch
        {
            GovernanceDemand.Strength => HeroWorth.Points(player, card.Strength, hero.ExtraStrength, COEffectType.STRENGTH, hero),
            GovernanceDemand.Wisdom => HeroWorth.Points(player, card.Wisdom, hero.ExtraWisdom, COEffectType.WISDOM, hero),
            GovernanceDemand.Luck => HeroWorth.Points(player, card.Luck, hero.ExtraLuck, COEffectType.LUCK, hero),
            GovernanceDemand.Charm => HeroWorth.Points(player, card.Charm, hero.ExtraCharm, COEffectType.CHARM, hero),
            GovernanceDemand.Leadership => HeroWorth.Points(player, card.Leadership, hero.ExtraLeadership, COEffectType.LEADERSHIP, hero),
            _ => HeroWorth.Of(player, [hero])[0].Power,
        };
    }
}
