/*
 * Handles requests about friends, blocked players, friend requests, player search and player
 * details. The state is in each player's Acquaintances, as sets of ids: Friends, BlackList and
 * Requests. A friendship is entered on both sides, while a block or a waiting request is only
 * stored with the player who blocks or is asked. AskForFriendship enters the request, and then
 * either Add accepts it or Decline drops it. Requests that can't be met end in a Refusal with an
 * error code.
 */
using Google.Protobuf;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Guild;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>Answers requests about other players and friendships.</summary>
internal static class SocialAnswers
{
    /// <summary>
    /// Limits the results of both Search and Recommend.
    /// </summary>
    private const int Recommended = 8;

    /// <summary>
    /// The two times also tell whether the player is online. An online player has the present time
    /// and an offline time of 0. For others, the offline time is at least one above the online
    /// time: with RegTime 1000 and Went 0, they are 1001 and 1000.
    /// </summary>
    public static FriendInfo Introduce(Player player) => new()
    {
        UserId = player.Id,
        Name = player.Name,
        Icon = player.Record.Icon,
        Force = player.Record.Force,
        Rank = player.Record.Rank,
        Title = player.Record.Title,
        Level = player.Record.Level,
        Reputation = player.Record.Reputation,
        GuildId = player.Record.GuildId,
        GuildName = player.Realm.Get<GuildRoll>().NameOf(player.Record.GuildId),
        LastOnlineTs = IsOnline(player) ? player.Realm.Now : player.Record.RegTime,
        LastOfflineTs = IsOnline(player) ? 0 : Math.Max(player.Get<Presence>().Went, player.Record.RegTime + 1),
    };

    public static bool IsOnline(Player player) => player.Get<Presence>().IsHere;

    /// <summary>
    /// Also used by Add to push a fresh list. Each stored id must belong to an existing ruler,
    /// because Find refuses the whole answer otherwise.
    /// </summary>
    [Answers(MessageId.ReqFriendsInfo)]
    public static FriendsInfoAck Friends(Player player) => new()
    {
        Friends = { player.Get<Acquaintances>().Friends.Select(id => Introduce(Find(player, id))) },
        Blacks = { player.Get<Acquaintances>().BlackList.Select(id => Introduce(Find(player, id))) },
    };

    /// <summary>Blocks a player, or accepts their friend request. Blocking ends a friendship, and becoming friends removes a block.</summary>
    [Answers(MessageId.ReqAddFriend)]
    public static void Add(Player player, ReqAddFriend request)
    {
        var other = Find(player, request.UserId);
        var own = player.Get<Acquaintances>();
        var others = other.Get<Acquaintances>();
        // Checked before any list changes, so that players can't befriend or block themselves.
        Refusal.Unless(other != player, ErrorCode.InvalidOperation);
        if (request.Isblack != 0)
        {
            // The friendship must end as well, so that the same id isn't both a friend and
            // blocked.
            EndFriendship(player, other);
            own.BlackList.Add(other.Id);
        }
        else
        {
            // This branch only accepts: the other player must have asked first. New requests go
            // through AskForFriendship.
            Refusal.Unless(own.Requests.Contains(other.Id), ErrorCode.PlayerNotInFriendRequestList);
            // Both lists grow by one, so both need room. The two error codes tell the player whose
            // list is full.
            Refusal.Unless(HasRoom(player), ErrorCode.FriendsIsMax);
            Refusal.Unless(HasRoom(other), ErrorCode.PlayerFriendsIsMax);
            own.Friends.Add(other.Id);
            others.Friends.Add(player.Id);
            own.BlackList.Remove(other.Id);
            others.BlackList.Remove(player.Id);
            other.Push(MessageId.ReqFriendsInfo, Friends(other));
        }
        // Done after blocking as well as after accepting, and in both directions: if both players
        // have asked each other, one answer settles both requests.
        own.Requests.Remove(other.Id);
        others.Requests.Remove(player.Id);
        player.Push(MessageId.ReqFriendsInfo, Friends(player));
    }

    [Answers(MessageId.ReqRemoveFriend)]
    public static RemoveFriendAck Remove(Player player, ReqRemoveFriend request)
    {
        // The ids and the flags are matched by position, and a missing flag counts as 0. Ids 7 and
        // 9 with the single flag 1 unblock 7 and end the friendship with 9.
        foreach (var (place, id) in request.UserId.Index())
        {
            if (request.Isblack.ElementAtOrDefault(place) != 0)
                player.Get<Acquaintances>().BlackList.Remove(id);
            else
                EndFriendship(player, Find(player, id));
        }
        return new RemoveFriendAck { UserId = { request.UserId }, Isblack = { request.Isblack } };
    }

    [Answers(MessageId.CSRequestFriend)]
    public static void AskForFriendship(Player player, CSRequestFriend request)
    {
        var other = Find(player, request.Userid);
        Refusal.Unless(other != player, ErrorCode.InvalidOperation);
        Refusal.Unless(!player.Get<Acquaintances>().Friends.Contains(other.Id), ErrorCode.AlreadyAddThisFriend);
        // The asker isn't told about a block or a repeated request. The block is tested first, so
        // a blocked player's request isn't stored; Add returns false if the request is already
        // waiting.
        if (other.Get<Acquaintances>().BlackList.Contains(player.Id) || !other.Get<Acquaintances>().Requests.Add(player.Id))
            return;
        other.Push(MessageId.CSRequestFriendNotify, null);
        // Computer players react through their Correspondence. By now the request is stored, which
        // Add requires for accepting it.
        if (other.IsComputer)
            other.Get<Correspondence>().Befriend(player);
    }

    /// <summary>
    /// Drops several requests at once and ignores ids that haven't asked. The askers get no
    /// message, and they can ask again because their ids are gone.
    /// </summary>
    [Answers(MessageId.CSDelRequestFriend)]
    public static void Decline(Player player, CSDelRequestFriend request) => player.Get<Acquaintances>().Requests.ExceptWith(request.Userid);

    [Answers(MessageId.CSGetRequestFriend)]
    public static Cacheproto.sc_cache_get_request_friend FriendRequests(Player player) => new()
    {
        Info =
        {
            player.Get<Acquaintances>().Requests.Select(id => Find(player, id)).Select(other => new Cacheproto.cache_user_simple_info
            {
                Userid = other.Id,
                Icon = other.Record.Icon,
                Level = other.Record.Level,
                Nick = ByteString.CopyFromUtf8(other.Name),
                Force = other.Record.Force,
                GuildId = other.Record.GuildId,
                GuildName = ByteString.CopyFromUtf8(player.Realm.Get<GuildRoll>().Find(other.Record.GuildId)?.Name ?? ""),
            }),
        },
    };

    /// <summary>Finds players by a part of their name. Players who have exactly this name come first.</summary>
    [Answers(MessageId.CSFindPlayerReq)]
    public static SCFindPlayerAck Search(Player player, CSFindPlayerReq request) => new()
    {
        UserList =
        {
            player.Realm.Rulers.All
                .Where(other => other.Peek<RulerRecord>().Name.Contains(request.FindStr, StringComparison.OrdinalIgnoreCase))
                .OrderByDescending(other => other.Peek<RulerRecord>().Name.Equals(request.FindStr, StringComparison.OrdinalIgnoreCase))
                .Take(Recommended)
                .Select(Introduce),
        },
    };

    /// <summary>
    /// Suggests players with the nearest level first: for level 10, a player of level 11 comes
    /// before levels 8 and 20. The casts to int keep the difference from wrapping around when the
    /// other level is lower.
    /// </summary>
    [Answers(MessageId.CSRecommendPlayerReq)]
    public static SCRecommendPlayerAck Recommend(Player player) => new()
    {
        UserList =
        {
            player.Realm.Rulers.Around
                .Where(other => other != player && !player.Get<Acquaintances>().Friends.Contains(other.Id) && !player.Get<Acquaintances>().BlackList.Contains(other.Id))
                .OrderBy(other => Math.Abs((int)other.Record.Level - (int)player.Record.Level))
                .Take(Recommended)
                .Select(Introduce),
        },
    };

    [Answers(MessageId.CSQueryDetailInfoReq)]
    public static SCQueryDetailInfoAck Describe(Player player, CSQueryDetailInfoReq request)
    {
        var other = Find(player, request.UserId);
        // Each hero is rated alone, in a list of one, so element 0 is that hero's own worth.
        var strongest = other.Heroes.OrderByDescending(hero => HeroWorth.Of(other, [hero])[0].Power).Take(Player.TeamSize);
        return new SCQueryDetailInfoAck
        {
            DetailInfo = new UserDetailInfo
            {
                BasicInfo = Introduce(other),
                Reputation = other.Record.Reputation,
                Capital = other.Record.CampCityId,
                Heros = { strongest.Select(hero => new NBHeroInfo { HeroId = hero.Id, Level = hero.Level, StarLevel = hero.StarLevel }) },
            },
        };
    }

    /// <summary>Ends a friendship for both players.</summary>
    private static void EndFriendship(Player player, Player other)
    {
        player.Get<Acquaintances>().Friends.Remove(other.Id);
        // Remove returns false if there was no friendship, so blocking a stranger sends them
        // nothing. The message is written from the other player's view: it names the player who
        // left, and flag 0 marks a friend rather than a block.
        if (other.Get<Acquaintances>().Friends.Remove(player.Id))
            other.Push(MessageId.ReqRemoveFriend, new RemoveFriendAck { UserId = { player.Id }, Isblack = { 0 } });
    }

    /// <summary>
    /// There is no limit if the table has no rows. Otherwise the count must be below the maximum:
    /// with a maximum of 50, a player with 49 friends has room and one with 50 doesn't.
    /// </summary>
    private static bool HasRoom(Player player)
    {
        var limits = player.Realm.Tables.Get<PlayerCommonDataTable>();
        return limits.NumRows == 0 || player.Get<Acquaintances>().Friends.Count < limits.row(0).MaxFriends;
    }

    /// <summary>
    /// Never returns null: an unknown id ends the request with a Refusal, so callers can use the
    /// result directly.
    /// </summary>
    private static Player Find(Player player, uint id) => player.Realm.Rulers.Find(id) ?? throw new Refusal(ErrorCode.UserIsNotExist);
}
