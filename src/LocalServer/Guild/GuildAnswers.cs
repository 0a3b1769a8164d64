/*
 * Lets a player look up guilds, found one, get into or out of one, and invite others. Requests
 * that change something run their checks first, where a failed one ends the request with a
 * Refusal, and then change the GuildRecord or the GuildRoll. The lists Applicants and Invited of a
 * GuildRecord link the requests: Invite fills Invited, Join reads it and fills Applicants, and
 * Withdraw takes the player off both when they enter a guild. An invitation for an absent person
 * waits in their Membership until they enter the game.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Social;
using Hufu.Tables;
using NetMsg;
using AwardItem = NetMsg.AwardItem;

namespace Hufu.LocalServer.Guild;

/// <summary>Answers requests to search, create, join and leave guilds.</summary>
internal static class GuildAnswers
{
    /// <summary>
    /// Compared with string.Length, which counts UTF-16 units, so a character stored as a surrogate
    /// pair uses up two of the eight.
    /// </summary>
    private const int MostLetters = 8;
    /// <summary>
    /// Also limits List, where End is cut to 49. Start 10 and End 19 take the first 20 guilds and
    /// skip 10, which leaves indexes 10 to 19. With End 200, only 50 are taken, so a Start of 50 or
    /// more gives an empty list.
    /// </summary>
    private const int MostFound = 50;
    private const uint JoinGold = 100;

    /// <summary>
    /// If the roll doesn't know the player's GuildId, the reply is empty instead of a refusal.
    /// </summary>
    [Answers(MessageId.CSQuerySelfGuildInfoReq)]
    public static SCQuerySelfGuildInfoAck Own(Player player) => player.Realm.Get<GuildRoll>().Find(player.Record.GuildId) is { } guild
        ? new SCQuerySelfGuildInfoAck { GuildInfo = guild.ShowAll(player), Member = player.Get<Membership>().Show() }
        : new SCQuerySelfGuildInfoAck();

    /// <summary>Returns the matching guilds from index Start to index End, including End. The first guild has index 0.</summary>
    [Answers(MessageId.CSQueryGuildListReq)]
    public static SCQueryGuildListAck List(Player player, CSQueryGuildListReq request) =>
        new() { GuildInfoList = { Find(player, request.SearchStr).Take((int)Math.Min(request.End, MostFound - 1) + 1).Skip((int)Math.Min(request.Start, int.MaxValue)) } };

    /// <summary>
    /// The name may match anywhere and in any case, and an empty one matches every guild of the
    /// country. Find keeps the order of GuildRoll.Of, so the cut at MostFound drops the guilds with
    /// the lowest levels.
    /// </summary>
    [Answers(MessageId.CSSearchGuildReq)]
    public static SCSearchGuildAck Search(Player player, CSSearchGuildReq request) => new() { GuildInfoList = { Find(player, request.Name).Take(MostFound) } };

    [Answers(MessageId.CSCreateGuildReq)]
    public static SCCreateGuildAck Found(Player player, CSCreateGuildReq request)
    {
        var rules = player.Realm.GuildRow();
        Refusal.Unless(player.Record.GuildId == 0, ErrorCode.AlreadyInGuild);
        CheckName(player, request.Name);
        Refusal.Unless(player.Record.Level >= rules.CreatePlayerLevel && player.Record.Rank >= rules.CreatePlayerRank, ErrorCode.CreateGuildLimitFail);
        player.Pay(CurrencyType.GOLD, (uint)rules.CreateCost);
        var guild = player.Realm.Get<GuildRoll>().Found(request.Name, player.Record.Force, player.Record.CampCityId);
        guild.Notice = player.Realm.Say("Together we are strong.", rules.GuildInitNotify);
        Withdraw(player);
        // Passing the founder as their own host makes Admit give them the post Leader. Before this
        // call the guild has no members, and reading its Leader would throw.
        guild.Admit(player, player);
        return new SCCreateGuildAck { GuildId = guild.Id };
    }

    /// <summary>
    /// Joins a guild at once if the player was invited or the guild is open to everyone. Otherwise the player becomes an applicant and must be
    /// accepted by a member.
    /// </summary>
    [Answers(MessageId.CSJoinGuildReq)]
    public static SCJoinGuildAck Join(Player player, CSJoinGuildReq request)
    {
        Refusal.Unless(player.Record.GuildId == 0, ErrorCode.AlreadyInGuild);
        var guild = player.Realm.Get<GuildRoll>().Find(request.Id) ?? throw new Refusal(ErrorCode.GuildNotExist);
        Refusal.Unless(guild.Force == player.Record.Force, ErrorCode.JoinGuildForceInvalid);
        Refusal.Unless(!guild.IsFull, ErrorCode.GuildMemberMaxSize);
        // Must be read before Withdraw, which removes the player from Invited. The reply needs the
        // value from before that.
        var isWelcome = guild.IsOpen || guild.Invited.Contains(player);
        if (isWelcome)
        {
            Withdraw(player);
            // The leader stands in as host because nobody had to accept the player. As host and
            // player differ, the player becomes an ordinary member.
            guild.Admit(player, guild.Leader);
        }
        else if (!guild.Applicants.Contains(player))
        {
            // Only the first application notifies the members who may admit. Repeating it changes
            // nothing, and the reply is the same.
            guild.Applicants.Add(player);
            foreach (var member in guild.Members.Where(member => guild.May(member.Peek<Membership>().Post, GuildRight.Admit)))
                member.Push(MessageId.SCGuildApplyUpdateNtf, null);
        }

        return new SCJoinGuildAck { GuildId = guild.Id, AutoJoin = isWelcome };
    }

    [Answers(MessageId.CSQuitGuildReq)]
    public static SCQuitGuildAck Leave(Player player)
    {
        var guild = Membership.GuildOf(player);
        // Read before Release ends the membership, because the history entry below needs the post
        // that the player held.
        var post = player.Get<Membership>().Post;
        // A leader can only leave as the last member, since the remaining members would otherwise
        // have no leader and GuildRecord.Leader would throw.
        Refusal.Unless(post != GuildPost.Leader || guild.Members.Count == 1, ErrorCode.GuildPresidentCantQuit);
        guild.Release(player, isDismissed: false);
        guild.Note(GuildHistoryType.EnumGuildHistoryTypeQuit, post, player);
        // Removing the empty guild also frees its name and the cities that it held.
        if (guild.Members.Count == 0)
            player.Realm.Get<GuildRoll>().Remove(guild);
        return new SCQuitGuildAck();
    }

    [Answers(MessageId.CSGuildInviteReq, IsAwaited = true)]
    public static void Invite(Player player, CSGuildInviteReq request)
    {
        var guild = Membership.GuildOf(player, GuildRight.Invite);
        var guest = player.Realm.Rulers.Find(request.TargetUserId) ?? throw new Refusal(ErrorCode.UserIsNotExist);
        Refusal.Unless(guest.Record.GuildId == 0, ErrorCode.TargetAlreadyInGuild);
        Refusal.Unless(guest.Record.Force == guild.Force, ErrorCode.JoinGuildForceInvalid);
        Refusal.Unless(!guild.IsFull, ErrorCode.GuildMemberMaxSize);
        // The guest has blocked the host. The request ends without a refusal and without an
        // invitation.
        if (guest.Get<Acquaintances>().BlackList.Contains(player.Id))
            return;
        // Must come before the call to Join below, which admits the guest to a guild that isn't
        // open only if they are in Invited.
        guild.Invited.Add(guest);
        if (guest.IsInvented)
            Join(guest, new CSJoinGuildReq { Id = guild.Id });
        else if (guest.IsPresent)
            ShowInvitation(guest, guild, player.Name);
        else if (guest.IsPerson)
            guest.Get<Membership>().MissedInvitations[guild.Id] = player.Name;
    }

    /// <summary>
    /// Gives the gold for joining a guild, once per player. The server sends no award message, because the client already shows the award when it
    /// gets this reply.
    /// </summary>
    [Answers(MessageId.CSGetJoinGuildAward)]
    public static CSGetJoinGuildAward TakeWelcome(Player player)
    {
        Membership.GuildOf(player);
        Refusal.Unless(player.ReadAttribute(USER_ATTR.CLI_FOREVER_JOIN_GUILD_AWARD_KEY) == 0, ErrorCode.JoinGuildAwardAlreadyGet);
        // Any value other than 0 blocks a second award, even after the player changes guilds.
        player.SetAttribute(USER_ATTR.CLI_FOREVER_JOIN_GUILD_AWARD_KEY, 1);
        player.GiveQuietly(new AwardItem { Type = (uint)AwardItemType.GOLD, Num = JoinGold });
        return new CSGetJoinGuildAward();
    }

    /// <summary>Withdraws the player's applications to all guilds and removes all invitations.</summary>
    public static void Withdraw(Player player)
    {
        // The player's own country is enough, because Join and Invite refuse guilds of another
        // one.
        foreach (var guild in player.Realm.Get<GuildRoll>().Of(player.Record.Force))
        {
            guild.Applicants.Remove(player);
            guild.Invited.Remove(player);
        }
    }

    public static void CheckName(Player player, string name)
    {
        // Comparing with the trimmed name refuses spaces at either end, and also names made only
        // of spaces. Whether another guild has the name is not checked here but in GuildRoll, when
        // the name is claimed.
        Refusal.Unless(name.Length is > 0 and <= MostLetters && name.Trim() == name, ErrorCode.GuildNameInvalid);
        Refusal.Unless(!name.Any(static letter => char.IsControl(letter) || letter is '[' or ']' or '|' or '$') && !Naming.IsBad(player.Realm, name), ErrorCode.GuildNameInvalid);
    }

    [Hears]
    private static void ShowMissedInvitations(Player player, Entered news)
    {
        var missed = player.Get<Membership>().MissedInvitations;
        foreach (var (id, host) in missed)
        {
            // The guild may be gone by now, or the invitation withdrawn because the player has
            // joined another guild. Such entries are skipped.
            if (player.Realm.Get<GuildRoll>().Find(id) is { } guild && guild.Invited.Contains(player))
                ShowInvitation(player, guild, host);
        }
        // Each missed invitation is shown once. The player stays in Invited, so they can still
        // join later.
        missed.Clear();
    }

    private static void ShowInvitation(Player guest, GuildRecord guild, string host) =>
        guest.Push(MessageId.SCNewGuildNtf, new SCNewGuildNtf { GuildId = guild.Id, GuildName = guild.Name, ForceId = guild.Force, UserName = host });

    /// <summary>Finds guilds by name. Only searches the player's own country, because players can't join guilds of other countries.</summary>
    private static IEnumerable<GuildInfo> Find(Player player, string name) => player.Realm.Get<GuildRoll>().Of(player.Record.Force)
        .Where(guild => guild.Name.Contains(name, StringComparison.OrdinalIgnoreCase)).Select(guild => guild.Show(player));
}
