/*
 * Charges for a rest and then clears its end time. EndRest handles a hero's own rest with
 * PayUntil, but leaves a teacher's rest to Lessons.BuyOff, which has its own rising price and
 * charges nothing if the teacher is free.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Court;

/// <summary>Answers requests to end the rest period of a hero or teacher early for a price.</summary>
internal static class RestAnswers
{
    /// <summary>
    /// Requests carry these values as numbers from 0 to 2, so their order must not change.
    /// </summary>
    private enum Rest
    {
        AfterWork,
        AfterAdventure,
        OfTeacher,
    }

    [Answers(MessageId.ReqClearHeroCD)]
    public static ClearHeroCDAck EndRest(Player player, ReqClearHeroCD request)
    {
        var prices = player.Realm.Tables.Get<QuestQuestCommonInfoTable>().row(0);
        switch ((Rest)request.Type)
        {
            case Rest.AfterWork:
                var worker = HeroAnswers.Own(player, request.HeroId);
                // Pay first: the price depends on the end time that the next line clears.
                PayUntil(worker.CdTime);
                worker.CdTime = 0;
                break;
            case Rest.AfterAdventure:
                var adventurer = HeroAnswers.Own(player, request.HeroId);
                PayUntil(adventurer.NewadvcdTime);
                adventurer.NewadvcdTime = 0;
                break;
            case Rest.OfTeacher:
                // For a teacher, HeroId holds a hero class, not the id of an owned hero.
                var teacherClass = (uint)request.HeroId;
                player.Get<Lessons>().BuyOff(teacherClass, prices);
                break;
            default:
                throw new Refusal(ErrorCode.WrongType);
        }
        return new ClearHeroCDAck { HeroId = request.HeroId, Type = request.Type };

        void PayUntil(uint end) =>
            player.Pay(prices.ClearCDCostType, GameCalendar.MinutesBegun(player.Realm.Left(end)) * (uint)prices.ClearCDCostMoney);
    }
}
