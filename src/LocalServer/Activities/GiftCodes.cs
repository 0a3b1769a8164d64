using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using NetMsg;

namespace Hufu.LocalServer.Activities;

/// <summary>
/// The gift codes that a player has already used. This class also lists all valid codes, which players find in the game's news. The valid codes
/// aren't in the design tables, because clients can read the tables.
/// </summary>
internal sealed class GiftCodes : RulerPart
{
    private static readonly Dictionary<string, int> awards = new() { ["TIGERTALLY"] = 3090, ["PEACHGARDEN"] = 3091 };

    private readonly HashSet<string> redeemed = [];

    [Answers(MessageId.ReqGiftCode)]
    public static GiftCodeAck Redeem(Player player, ReqGiftCode request)
    {
        player.Realm.Require(Activity.GiftCode);
        var code = request.GiftCode.Trim().ToUpperInvariant();
        Refusal.Unless(awards.TryGetValue(code, out var award), ErrorCode.InvalidGiftCode);
        Refusal.Unless(player.Get<GiftCodes>().redeemed.Add(code), ErrorCode.AwardAlreadyGet);
        player.Give(Treasury.Reckon(player, award));
        return new GiftCodeAck { GiftCode = request.GiftCode };
    }
}
