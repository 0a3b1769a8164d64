/*
 * Gives a hero and items once to a player whose recorded payments are above zero, a total that
 * Purchases raises when an order is paid. The reward flag refuses later requests, and Treasury
 * calculates the award and hands it over.
 */
using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Shop;

/// <summary>Gives the award for a player's first payment: a hero of their country and some items.</summary>
internal static class FirstRecharge
{
    private static readonly Dictionary<uint, uint> heroOfForce = new() { [3] = 14, [5] = 23, [6] = 19 };

    [Answers(MessageId.CSGetFirstRechargeAwardReq)]
    public static SCGetFirstRechargeAwardAck Take(Player player)
    {
        Refusal.Unless(player.ReadAttribute(USER_ATTR.SVR_FOREVER_RECHARGE_TOTAL) > 0, ErrorCode.ConditionNotMeet);
        Refusal.Unless(!player.Record.GetFirstRechargeReward, ErrorCode.AlradyGetFirstRechargeAward);
        player.Record.GetFirstRechargeReward = true;
        var gifts = player.Realm.Tables.Get<ParameterActivityTable>().findByName(ActivityParameter.FIRST_RECHARGE_AWARD)!;
        var award = Treasury.Reckon(player, int.Parse(gifts.Value, CultureInfo.InvariantCulture));
        // Some values of Force have no entry here, and those players get the items alone.
        // Inserting at 0 puts the hero ahead of the items in the award.
        if (heroOfForce.TryGetValue(player.Record.Force, out var hero))
            award.Items.Insert(0, new AwardItem { Type = (uint)AwardItemType.HERO, Id = hero, Num = 1 });
        player.Give(award);
        return new SCGetFirstRechargeAwardAck();
    }
}
