/*
 * Turns incoming messages into lines of ChatType.SystemChat: each handler first checks for an
 * error, and only without one reads the body and hands a text to addLocalSystemMessage.
 */
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <content>Notices that become lines of the system's channel.</content>
public sealed partial class PlayerData
{
    private void onScheroStrengthenBroadcastNtf(NetMessage message)
    {
        if (Util.CheckError(message) == ErrorCode.NoError)
            addLocalSystemMessage(ChatType.SystemChat, Util.GetStarUpHeroMessage(message.GetData<SCHeroStrengthenBroadcastNtf>()!));
    }

    /// <summary>
    /// Content enters the channel as it came, while the other handlers have Util build their text.
    /// </summary>
    private void onScsystemBroadcastNtf(NetMessage message)
    {
        if (Util.CheckError(message) == ErrorCode.NoError)
            addLocalSystemMessage(ChatType.SystemChat, message.GetData<SCSystemBroadcastNtf>()!.Content);
    }

    private void OnScborderAttackedNtf(NetMessage message)
    {
        if (Util.CheckError(message) != ErrorCode.NoError)
            return;
        var text = Util.GetBorderAttackedMessage(message.GetData<SCBorderAttackedNtf>()!);
        // An empty text adds nothing, which keeps blank lines out of the channel.
        if (text.Length > 0)
            addLocalSystemMessage(ChatType.SystemChat, text);
    }

    private void OnSCNewGuildNtf(NetMessage message)
    {
        if (Util.CheckError(message) != ErrorCode.NoError)
            return;
        var guild = message.GetData<SCNewGuildNtf>()!;
        var text = Util.Fill("LOC_LOCALHERODATA_INVITE_ASK", Util.GetNickName(guild.UserName), guild.GuildName);
        // The guild's id goes along as a separate argument, because the text is filled only with
        // the two names.
        addLocalSystemMessage(ChatType.SystemChat, text, guild.GuildId);
    }
}
