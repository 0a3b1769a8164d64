/*
 * Each handler unpacks one kind of server notification with Util.BodyOf, takes or builds its text
 * and hands that to addLocalSystemMessage; if there is no body, it does nothing and the chat stays
 * as it is.
 */
using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

/// <content>Shows notices from the server as messages in the system channel of the chat.</content>
public sealed partial class PlayerData
{
    private void OnHeroBroadcast(NetMessage message)
    {
        if (Util.BodyOf<SCHeroStrengthenBroadcastNtf>(message) is { } reply)
            addLocalSystemMessage(ChatType.SystemChat, Util.GetStarUpHeroMessage(reply));
    }

    private void OnSystemBroadcast(NetMessage message)
    {
        if (Util.BodyOf<SCSystemBroadcastNtf>(message) is { } reply)
            addLocalSystemMessage(ChatType.SystemChat, reply.Content);
    }

    private void OnBorderAttackedNotify(NetMessage message)
    {
        if (Util.BodyOf<SCBorderAttackedNtf>(message) is not { } reply)
            return;
        var text = Util.GetBorderAttackedMessage(reply);
        // An empty text adds no message, so the chat doesn't get a blank entry.
        if (text.Length > 0)
            addLocalSystemMessage(ChatType.SystemChat, text);
    }

    private void OnNewGuildNotify(NetMessage message)
    {
        if (Util.BodyOf<SCNewGuildNtf>(message) is not { } guild)
            return;
        var text = Util.Fill("LOC_LOCALHERODATA_INVITE_ASK", Util.GetNickName(guild.UserName), guild.GuildName);
        // Unlike the other notices, this one also passes an id, which links the message to the
        // guild named in its text.
        addLocalSystemMessage(ChatType.SystemChat, text, guild.GuildId);
    }
}
