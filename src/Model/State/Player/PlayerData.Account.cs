using Hufu.Game.Core;
using Hufu.Game.Net;
using Dbproto;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The user attributes, and gold that the player gets back from another server.</content>
public sealed partial class PlayerData
{
    private const uint PaidGold = 1;

    public PlayerAttribute PlayerAttributeData { get; } = new();

    public uint PayBackPayGoldNum { get; private set; }

    /// <summary>The server that has paid the gold back; 0 while none has.</summary>
    public uint PayBackServerId { get; private set; }

    public bool PayBackIsAlreadayGetAward => PayBackServerId != 0;

    /// <summary>Asks for the attributes that the game needs from the start; the callback always comes.</summary>
    public void SyncInitUserAttrData(Action? callback) => PlayerAttributeData.Ask(PlayerConfig.UserAttrDataInitArr, callback ?? (static () => { }));

    public void ReqPayBackData() =>
        NetHelper.send(NetRpc.Create(MessageId.ReqGetPayBackAward, new ReqGetPayBackAward { Type = PaidGold }, (NetMessage answer) =>
        {
            var info = Util.BodyOf<SCQueryPayBackInfoAck>(answer);
            (PayBackPayGoldNum, PayBackServerId) = info is { Type: PaidGold } ? (info.Gold, info.ServerId) : default;
        }));
}
