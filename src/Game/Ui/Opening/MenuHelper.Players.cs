using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Net;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Ui;

/// <content>Opens pages about other players.</content>
public static partial class MenuHelper
{
    /// <summary>Id of the permission to invite players into the guild.</summary>
    private const int InviteRight = 1;

    /// <summary>
    /// Opens a menu of actions for another player, such as adding them as a friend. It appears where the player has last touched the screen.
    /// </summary>
    public static void ShowPlayerOperationPage(uint userID, int showType = 0, ActionResult? cb = null, ActionResult? cb2 = null)
    {
        var place = new Vector3(UiInput.LastTouch, 0);
        AskForPlayer(userID, reply => ShowWithGuildRight(
            new DataWrapper<int, SCQueryDetailInfoAck, ActionResult?, ActionResult?, Vector3>(showType, reply, cb, cb2, place)));
    }

    public static void ShowPlayerInfoPage(uint userID) => AskForPlayer(userID, static reply => Pages.showPage(PAGE_PLAYER_INFO_UI, reply.DetailInfo));

    public static void ShowPlayerPropertyPage(uint userID) => AskForPlayer(userID, static reply => Pages.showPage(PAGE_PLAYER_INFO_SUCCINT, reply));

    /// <summary>
    /// Requests the details of a player. Other requests may be running at the same time, so replies about other players are ignored.
    /// </summary>
    private static void AskForPlayer(uint userID, Action<SCQueryDetailInfoAck> use)
    {
        var model = Player;
        BeginQuestion(MessageId.CSQueryDetailInfoReq, () => model.OnGetUserDetailInfo.Remove(Take));
        model.OnGetUserDetailInfo.Add(Take);
        NetHelper.reqGetUserDetailInfo(userID);

        void Take(SCQueryDetailInfoAck reply)
        {
            var info = reply.DetailInfo?.BasicInfo;
            if (info != null && info.UserId != userID)
                return;
            EndQuestion();
            if (info != null)
                use(reply);
            else
                Tip.Say("LOC_UI_CHAT_GET_INFO_DEFEAT");
        }
    }

    /// <summary>
    /// Opens the menu of actions for another player. First checks whether the user may invite players into their guild, because the menu only offers
    /// an invitation in this case.
    /// </summary>
    private static void ShowWithGuildRight(object data)
    {
        var player = PlayerData.Instance;
        if (player.GuildId == 0)
        {
            player.IsHaveGuildInviteAuthority = false;
            Pages.showPage(PAGE_CHAT_FRIEND_POPUP, data);
            return;
        }

        OwnGuild.Read(
            _ =>
            {
                player.IsHaveGuildInviteAuthority = player.LGData.GetPrivilegeByTitle((int)player.LGData.MGuildMemberInfo.guildTitle, InviteRight);
                Pages.showPage(PAGE_CHAT_FRIEND_POPUP, data);
            },
            missing: static () => Tip.Say("LOC_UI_GUILDDETAILINFO_GET_GUILD_DETAILS_FAILED"));
    }
}
