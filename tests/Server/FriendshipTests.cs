/*
 * Plays two or more players against each other: "game" is the ruler's link, and "other" is a
 * second client that the test brings in. Some requests are sent without waiting for an answer of
 * their own. After these, the tests ask for ReqGetPushSet on the same link, so that the server has
 * dealt with the earlier request and its pushes have arrived before anything is checked. What the
 * other player's client can't do, such as rising in rank, is arranged directly in the realm.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Guild;
using Hufu.LocalServer.Shop;
using NetMsg;

namespace Hufu.Server.Tests;

/// <summary>Tests friendships and other relations between two players.</summary>
public sealed class FriendshipTests : RulerTest
{
    [Fact]
    public void Friends_hear_when_one_goes_and_comes_and_read_what_they_missed_once()
    {
        var (other, entry) = test.Enter("friend");
        var id = entry.PlayerData.Id;
        var self = start.PlayerData.Id;
        other.Ask(MessageId.ReqGetPushSet);
        // Nobody has asked for this friendship yet, so there is nothing to accept.
        Assert.Equal(ErrorCode.PlayerNotInFriendRequestList, game.Ask(MessageId.ReqAddFriend, new ReqAddFriend { UserId = id }).Error);
        other.Send(MessageId.CSRequestFriend, new CSRequestFriend { Userid = self });
        other.Ask(MessageId.ReqGetPushSet);
        Assert.Equal(id, game.Ask<Cacheproto.sc_cache_get_request_friend>(MessageId.CSGetRequestFriend).Info.Single().Userid);
        game.Send(MessageId.ReqAddFriend, new ReqAddFriend { UserId = id });
        game.Ask(MessageId.ReqGetPushSet);
        Assert.Contains(game.Pushed<FriendsInfoAck>(MessageId.ReqFriendsInfo).Friends, friend => friend.UserId == id);

        // NextNews reads the queued pushes first. Without clearing them, older news about this
        // friend could be taken for the news that follows.
        game.Pushes.Clear();
        other.Dispose();
        Assert.False(NextNews(game));
        game.Ask<ChatAck>(MessageId.ReqChat, new ReqChat { ToUserId = id, Msg = "Where are you?" });
        (other, _) = test.Enter("friend");
        using (other)
        {
            // Reading the missed messages also uses them up, so the same request finds nothing the
            // second time.
            Assert.Equal("Where are you?", Missed().Single().Msg);
            Assert.Empty(Missed());
            Assert.True(NextNews(game));
        }

        // The function uses the variable "other" itself, so after the second entry it asks on the
        // new link and not on the closed one.
        Google.Protobuf.Collections.RepeatedField<ChatInfo> Missed() => other.Ask<SCRecentChatInfoNtf>(MessageId.SCRecentChatInfoNtf).PrivateChatInfo;
    }

    [Fact]
    public void A_friend_s_level_rank_and_guild_arrive_as_they_change()
    {
        var friend = game.Ask<FriendsInfoAck>(MessageId.ReqFriendsInfo).Friends[0];
        test.World.Arrange(realm =>
        {
            var ruler = realm.Rulers.Find(friend.UserId)!;
            ruler.RaiseTo(friend.Level + 1);
            ruler.Record.Rank = friend.Rank + 1;
            var guild = realm.Get<GuildRoll>().Find(start.PlayerData.GuildId)!;
            // The guild has to change whatever the friend's state is: one without a guild joins
            // the player's, and one with a guild leaves it. The last check relies on this.
            if (friend.GuildId == 0)
                guild.Admit(ruler, guild.Leader);
            else
                Membership.GuildOf(ruler).Release(ruler, isDismissed: false);
        });
        game.Ask(MessageId.ReqGetPushSet);
        var news = game.Pushed<SCUpdateFriendInfo>(MessageId.SCUpdateFriendInfo).Info;
        Assert.Equal((friend.UserId, friend.Level + 1, friend.Rank + 1), (news.UserId, news.Level, news.Rank));
        Assert.NotEqual((friend.GuildId, friend.GuildName), (news.GuildId, news.GuildName));
    }

    [Fact]
    public void A_search_shows_whoever_has_exactly_that_name_first()
    {
        var last = test.World.Look(SampleNames.Ruler, static ruler =>
        {
            var all = ruler.Realm.Rulers.All.ToArray();
            // All names now begin with "Wei" and end in the ruler's own id, so a search for "wei"
            // fits everybody. Only the last ruler loses the ending and is called exactly "Wei".
            // Because he is the last in the list, he can't come first merely by the order of the
            // rulers.
            foreach (var other in all)
                (other.Record.FirstName, other.Record.SecondName, other.Record.LastName) = ("Wei", "", $"{other.Id}");
            all[^1].Record.LastName = "";
            return all[^1].Id;
        });
        Assert.Equal(last, game.Ask<SCFindPlayerAck>(MessageId.CSFindPlayerReq, new CSFindPlayerReq { FindStr = "wei" }).UserList[0].UserId);
    }

    /// <summary>
    /// Tests that a player is never a friend and blocked at the same time. Blocking a player ends the friendship and removes pending friend requests
    /// between the two players. Becoming friends ends the block.
    /// </summary>
    [Fact]
    public void To_be_friends_and_to_block_each_other_are_never_both_true()
    {
        var (other, entry) = test.Enter("friend");
        using var _ = other;
        var id = entry.PlayerData.Id;
        var self = start.PlayerData.Id;
        Request(other, self);
        Block(game, id);
        // The block has removed the request that was waiting, so it can't be accepted any more.
        Assert.Equal(ErrorCode.PlayerNotInFriendRequestList, game.Ask(MessageId.ReqAddFriend, new ReqAddFriend { UserId = id }).Error);

        // The player asks for the friendship while still blocking the other. When the other
        // accepts, the block must be gone, which gives (true, false).
        Request(game, id);
        other.Send(MessageId.ReqAddFriend, new ReqAddFriend { UserId = self });
        other.Ask(MessageId.ReqGetPushSet);
        Assert.Equal((true, false), Relation(game, id));

        Block(other, self);
        Assert.Equal((false, true), Relation(other, self));
        // The friendship ends on both sides, but the block is listed only for the one who made it.
        Assert.Equal((false, false), Relation(game, id));

        static void Request(RawClient client, uint to)
        {
            client.Send(MessageId.CSRequestFriend, new CSRequestFriend { Userid = to });
            client.Ask(MessageId.ReqGetPushSet);
        }

        static void Block(RawClient client, uint whom)
        {
            // Blocking uses the same message as accepting a friend. Only Isblack tells them apart.
            client.Send(MessageId.ReqAddFriend, new ReqAddFriend { UserId = whom, Isblack = 1 });
            client.Ask(MessageId.ReqGetPushSet);
        }

        static (bool IsFriend, bool IsBlocked) Relation(RawClient client, uint to)
        {
            client.Ask(MessageId.ReqGetPushSet);
            var known = client.Ask<FriendsInfoAck>(MessageId.ReqFriendsInfo);
            return (known.Friends.Any(friend => friend.UserId == to), known.Blacks.Any(black => black.UserId == to));
        }
    }

    /// <summary>
    /// Computer players don't repeat a friend request that the player has declined. The test first ends all friendships, because friends don't send
    /// friend requests.
    /// </summary>
    [Fact]
    public void Computer_rulers_don_t_repeat_a_declined_friend_request()
    {
        var friends = game.Ask<FriendsInfoAck>(MessageId.ReqFriendsInfo).Friends.ToArray();
        game.Ask<RemoveFriendAck>(MessageId.ReqRemoveFriend, new ReqRemoveFriend { UserId = { friends.Select(static friend => friend.UserId) } });
        var declined = new HashSet<uint>();
        for (var hour = 0; hour < 12; hour++)
        {
            test.World.Pass(TimeSpan.FromHours(1));
            var askers = game.Ask<Cacheproto.sc_cache_get_request_friend>(MessageId.CSGetRequestFriend).Info.Select(asker => asker.Userid).ToArray();
            // At most one computer ruler may ask in each hour that passes.
            Assert.InRange(askers.Length, 0, 1);
            // Add returns false for an id that is already in the set, so a ruler who asks again
            // after being declined fails the test.
            Assert.All(askers, asker => Assert.True(declined.Add(asker)));
            game.Send(MessageId.CSDelRequestFriend, new CSDelRequestFriend { Userid = { askers } });
        }
        // Without any request, the loop would have passed without testing anything.
        Assert.NotEmpty(declined);
        // The first argument is the larger set: whoever asked must be one of the former friends.
        Assert.Subset(friends.Select(static friend => friend.UserId).ToHashSet(), declined);
    }

    /// <summary>Waits for the next update about a friend, and returns whether the friend is online.</summary>
    private static bool NextNews(RawClient client)
    {
        while (true)
        {
            // Takes the oldest queued push, or reads the next message from the link if none is
            // queued. Messages of other types are dropped on the way.
            var (type, _, body) = client.Pushes.Count > 0 ? (client.Pushes[0].Type, default, client.Pushes[0].Body) : client.Receive();
            if (client.Pushes.Count > 0)
                client.Pushes.RemoveAt(0);
            // The friend is online if he last came no earlier than he last went. Having come at
            // 100 and gone at 90 he is online, and having gone at 160 he isn't. The "is var"
            // pattern always matches and only gives the value a name.
            if (type == MessageId.SCUpdateFriendInfo)
                return SCUpdateFriendInfo.Parser.ParseFrom(body).Info is var friend && friend.LastOnlineTs >= friend.LastOfflineTs;
        }
    }
}
