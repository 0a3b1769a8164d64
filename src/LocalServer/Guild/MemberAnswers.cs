/*
 * Turns client messages about a guild's members into checked changes to its GuildRecord. Apart
 * from IsLeader, each request first gets the guild through Membership, which throws a Refusal if
 * the player has no guild, lacks the needed right or isn't the leader. Checks on the request
 * itself follow, then the change, and often an entry in the guild's history. Posts are compared by
 * number, and a lower number outranks a higher one. SampleGuilds also calls Appoint directly to
 * give posts to sample members.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Social;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Guild;

/// <summary>Answers requests about a guild's members, applicants, posts and rights.</summary>
internal static class MemberAnswers
{
    /// <summary>
    /// Compared with the string's length in UTF-16 units, so a character outside the basic plane,
    /// such as many emoji, uses 2 of the 300.
    /// </summary>
    private const int MostLetters = 300;

    [Answers(MessageId.CSQueryGuildMemberReq)]
    public static SCQueryGuildMemberAck List(Player player) =>
        new() { MemberList = { Membership.GuildOf(player).Members.Select(member => member.Peek<Membership>().Show()) } };

    [Answers(MessageId.CSGuildApplyListReq)]
    public static SCGuildApplyListAck Applicants(Player player) =>
        new() { ApplyList = { Membership.GuildOf(player, GuildRight.Admit).Applicants.Select(SocialAnswers.Introduce) } };

    [Answers(MessageId.CSGuildApplyOperateReq)]
    public static SCGuildApplyOperateAck Decide(Player player, CSGuildApplyOperateReq request)
    {
        var guild = Membership.GuildOf(player, GuildRight.Admit);
        switch (request.Type)
        {
            case GuildApplyListOpType.EnumGuildApplyListOpTypeAgree:
                Admit(guild, Applicant(), player);
                break;
            case GuildApplyListOpType.EnumGuildApplyListOpTypeAgreeAll:
                // An empty list is accepted and changes nothing. Only a full guild with waiting
                // applicants is refused.
                Refusal.Unless(guild.Applicants.Count == 0 || !guild.IsFull, ErrorCode.GuildMemberMaxSize);
                // Admit has to take the first applicant off the list, or this loop would pick the
                // same one again. With 2 free places and 5 applicants, the first 2 join and 3 stay
                // on the list.
                while (guild.Applicants.Count > 0 && !guild.IsFull)
                    Admit(guild, guild.Applicants[0], player);
                break;
            case GuildApplyListOpType.EnumGuildApplyListOpTypeClear:
                guild.Applicants.Clear();
                break;
            // Every other type counts as a rejection of the one applicant named in the request.
            default:
                guild.Applicants.Remove(Applicant());
                break;
        }

        return new SCGuildApplyOperateAck();

        // Runs only in the branches that call it, so PlayerId doesn't matter when all applicants
        // are admitted or cleared.
        Player Applicant() => guild.Applicants.Find(applicant => applicant.Id == request.PlayerId) ?? throw new Refusal(ErrorCode.GuildMemberNotExist);
    }

    [Answers(MessageId.CSGuildSetAutoAgreeReq)]
    public static SCGuildSetAutoAgreeAck Open(Player player, CSGuildSetAutoAgreeReq request)
    {
        Membership.GuildLedBy(player).IsOpen = request.IsAutoAgree;
        return new SCGuildSetAutoAgreeAck();
    }

    [Answers(MessageId.CSKickGuildMemberReq)]
    public static SCKickGuildMemberAck Dismiss(Player player, CSKickGuildMemberReq request)
    {
        var guild = Membership.GuildOf(player, GuildRight.Dismiss);
        var member = Member(guild, request.UserId);
        var own = player.Get<Membership>().Post;
        // The strict comparison also stops members from dismissing themselves or somebody with the
        // same post.
        Refusal.Unless(own < member.Get<Membership>().Post, ErrorCode.GuildPrivInvalid);
        guild.Release(member, isDismissed: true);
        guild.Note(GuildHistoryType.EnumGuildHistoryTypeKick, own, player, member);
        return new SCKickGuildMemberAck();
    }

    /// <summary>
    /// Gives a member another post. The leader can give any post. A leader who gives away the leadership becomes an ordinary member. Other members
    /// can only change the posts of members below them, and only to posts below their own.
    /// </summary>
    [Answers(MessageId.CSGuildChangeTitleReq, IsAwaited = true)]
    public static void Appoint(Player player, CSGuildChangeTitleReq request)
    {
        var guild = Membership.GuildOf(player);
        var member = Member(guild, request.TargetId);
        var post = (GuildPost)request.ChangeTitle;
        var own = player.Get<Membership>().Post;
        // The post is cast from a number in the request, so it must match a row of the realm's
        // posts.
        Refusal.Unless(player.Realm.Posts().Exists(row => row.Position == (int)post), ErrorCode.WrongType);
        // For example, a member below the leader with post 2 can move somebody from post 4 to 3,
        // but not to 2, and can't move another holder of post 2.
        Refusal.Unless(member != player && (own == GuildPost.Leader || (own < post && own < member.Get<Membership>().Post)), ErrorCode.GuildPrivInvalid);
        if (post == GuildPost.Leader)
        {
            guild.PassLead(member);
            guild.Note(GuildHistoryType.EnumGuildHistoryTypeChangePresident, player, post, member, post);
            return;
        }

        // Counted before the change: with 2 seats, 1 holder passes and 2 are refused, even if the
        // member already is one of them.
        Refusal.Unless(guild.Holders(post).Count() < guild.LevelRow.Seats(post), ErrorCode.GuildMemberTitleMaxNum);
        guild.Appoint(member, post);
        guild.Note(GuildHistoryType.EnumGuildHistoryTypeChangeTitle, own, player, member, post);
    }

    [Answers(MessageId.CSSetGuildPrivilegeReq, IsAwaited = true)]
    public static void SetRights(Player player, CSSetGuildPrivilegeReq request) => Membership.GuildLedBy(player).SetRights(request.Privilege ?? new GuildPrivilegeList());

    [Answers(MessageId.CSSetGuildAnnounceReq)]
    public static SCSetGuildAnnounceAck Announce(Player player, CSSetGuildAnnounceReq request)
    {
        var guild = Membership.GuildOf(player, GuildRight.Announce);
        Refusal.Unless(request.Annouce.Length <= MostLetters, ErrorCode.GuildAnnounceLengthInvalid);
        Refusal.Unless(!Naming.IsBad(player.Realm, request.Annouce), ErrorCode.GuildAnnounceContentInvalid);
        // Only a change of the notice is noted in the history. The motto changes without an entry.
        if (request.Type == GuildAnnounceType.Declare)
        {
            guild.Motto = request.Annouce;
        }
        else
        {
            guild.Notice = request.Annouce;
            guild.Note(GuildHistoryType.EnumGuildHistoryTypeSetAnnounce, player.Get<Membership>().Post, player);
        }

        guild.Tell(MessageId.SCGuildAnnounceUpdateNtf, new SCGuildAnnounceUpdateNtf { Announce = request.Annouce, Type = request.Type });
        return new SCSetGuildAnnounceAck();
    }

    [Uses(ItemType.ITEM_CHANGE_GUILD_NAME)]
    public static void Rename(Player player, ItemUse card)
    {
        var guild = Membership.GuildLedBy(player);
        var name = card.Request.Name.ToStringUtf8();
        Refusal.Unless(card.Number == 1, ErrorCode.WrongNumber);
        Refusal.Unless(name != guild.Name, ErrorCode.IsSelfName);
        GuildAnswers.CheckName(player, name);
        // Must come before the renaming, because guild.Name still holds the old name here.
        guild.Note(GuildHistoryType.EnumGuildHistoryTypeChangeName, GuildPost.Leader, player, guild.Name, name);
        player.Realm.Get<GuildRoll>().Rename(guild, name);
    }

    /// <summary>
    /// Answers false for a player without a guild, where GuildOf would refuse the request.
    /// </summary>
    [Answers(MessageId.CSGetIsGuildLeader)]
    public static SCGetIsGuildLeader IsLeader(Player player) => new() { IsGuildLeader = player.Record.GuildId != 0 && player.Get<Membership>().Post == GuildPost.Leader };

    private static void Admit(GuildRecord guild, Player applicant, Player host)
    {
        GuildAnswers.Withdraw(applicant);
        guild.Admit(applicant, host);
    }

    private static Player Member(GuildRecord guild, uint id) => guild.Members.Find(member => member.Id == id) ?? throw new Refusal(ErrorCode.GuildMemberNotExist);
}
