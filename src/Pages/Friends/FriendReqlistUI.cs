using Cacheproto;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Friends;

/// <summary>Lists the players who want to become friends with the player.</summary>
public sealed class FriendReqlistUI : PopupPage
{
    public Node Background;
    public Button CloseBtn;
    public UIBetterWrapContent RulerWrapContent;
    public Node NobodyAsks;

    protected override void _init_() => LeaveBy(Background, CloseBtn.Node);

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnNotifyGetFrinendReq, Load);
        // Only show errors here. If the request succeeds, another event reports the new friend.
        on.Hear(MessageId.ReqAddFriend, static reply => Util.CheckError(reply));
        Load();
    }

    private void Load() => this.Ask(MessageId.CSGetRequestFriend, null, (sc_cache_get_request_friend reply) =>
    {
        NobodyAsks.Active = reply.Info.Count == 0;
        RulerWrapContent.Show<FriendOfferRow, cache_user_simple_info>(reply.Info, (row, ruler) => row.Show(
            new FriendInfo
            {
                UserId = ruler.Userid,
                Name = ruler.Nick.ToStringUtf8(),
                Icon = ruler.Icon,
                Level = ruler.Level,
                Force = ruler.Force,
                GuildId = ruler.GuildId,
                GuildName = ruler.GuildName.ToStringUtf8(),
            },
            () => Decide(MessageId.ReqAddFriend, new ReqAddFriend { UserId = ruler.Userid }),
            () => Decide(MessageId.CSDelRequestFriend, new CSDelRequestFriend { Userid = { ruler.Userid } })));
    });

    /// <summary>Accepts or declines a request, and then loads the list again without this request.</summary>
    private void Decide(MessageId type, Google.Protobuf.IMessage decision)
    {
        NetHelper.send(type, decision);
        Load();
    }
}
