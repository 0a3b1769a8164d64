using Hufu.Game.Core;
using Hufu.Game.Net;
using Dbproto;
using NetMsg;

namespace Hufu.Game.State;

public sealed partial class PlayerData
{
    private const uint PaidGold = 1;

    public PlayerAttribute PlayerAttributeData { get; } = new();

    public uint PayBackPayGoldNum { get; private set; }

    /// <summary>Id of the server on which the player has already collected a refund of their paid gold. 0 if they haven't collected it.</summary>
    public uint PayBackServerId { get; private set; }

    public bool PayBackIsAlreadayGetAward => PayBackServerId != 0;

    /// <summary>Requests the attributes that the game needs from the start. Calls <paramref name="callback"/> even if the request fails.</summary>
    public void SyncInitUserAttrData(Action? callback) => PlayerAttributeData.Ask(PlayerConfig.UserAttrDataInitArr, callback ?? (static () => { }));

    public void ReqPayBackData() =>
        NetHelper.send(NetRpc.Create(MessageId.ReqGetPayBackAward, new ReqGetPayBackAward { Type = PaidGold }, (NetMessage answer) =>
        {
            var info = Util.BodyOf<SCQueryPayBackInfoAck>(answer);
            (PayBackPayGoldNum, PayBackServerId) = info is { Type: PaidGold } ? (info.Gold, info.ServerId) : default;
        }));
}
