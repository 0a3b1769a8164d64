using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Shop;

/// <summary>
/// Sells additional attempts at activities that can only be attempted a limited number of times. The price rises with each purchase on the same day.
/// </summary>
internal static class TriesAnswers
{
    [Answers(MessageId.CSBuyUserAttr)]
    public static SCBuyUserAttrAck Buy(Player player, CSBuyUserAttr request)
    {
        var terms = player.Realm.Tables.Get<ParameterAttrBuyTable>().find(row => row.AttrKey == request.Attkey) ?? throw new Refusal(ErrorCode.GoodsNotExist);
        var bought = player.ReadAttribute((uint)terms.DayBuyAttr);
        Refusal.Unless(terms.MinBuyNum < 0 || player.ReadAttribute(request.Attkey) <= terms.MinBuyNum, ErrorCode.HaveTimes);
        Refusal.Unless(bought < terms.MaxBuyNum, ErrorCode.NoTimes);
        player.Pay(terms.Currency, (uint)terms.Price[Math.Min(bought, terms.Price.Length - 1)], (uint)terms.CurrencyID);
        player.AddToAttribute((uint)terms.DayBuyAttr, 1);
        player.AddToAttribute(request.Attkey, (uint)terms.Num);
        return new SCBuyUserAttrAck();
    }
}
