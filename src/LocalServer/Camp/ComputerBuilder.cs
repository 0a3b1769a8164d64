/*
 * Answers each ComputerTurn by calling the handlers in CampAnswers directly, so computer players
 * meet the same costs and checks as requests do.
 */
using Hufu.LocalServer.Account;
using NetMsg;

namespace Hufu.LocalServer.Camp;

/// <summary>Lets computer players collect resources and upgrade buildings in their camps.</summary>
internal static class ComputerBuilder
{
    [Hears]
    private static void Collect(Player player, ComputerTurn turn) => CampAnswers.Collect(player, new ReqGetCampOut { Type = { CampYard.Stores } });

    [Hears]
    private static void Build(Player player, ComputerTurn turn)
    {
        // The + 1 lets SwapCamp be chosen too, since the upper bound is exclusive.
        var house = (CampType)player.Realm.Chance.Next((int)CampType.BaseCamp, (int)CampType.SwapCamp + 1);
        CampAnswers.Raise(player, new ReqLevelUpCamp { Type = house });
    }
}
