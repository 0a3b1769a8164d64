/*
 * Connects the client to three servers, one per slot, and checks what the request functions put on
 * the wire. The main test takes its cases from an embedded table: it finds the function by
 * reflection, calls it with generated arguments, compares the received frame with the table and
 * then answers it to see who gets the reply. The other tests cover rules that a table can't
 * express, such as the channel that picks a server, teams built from player data and the pause
 * between friend requests. Servers queue what they receive, so each test must read messages in the
 * order they were sent.
 */
using System.Reflection;
using Google.Protobuf;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using PlayerData = Hufu.Game.State.PlayerData;

namespace Hufu.Net.Tests;

/// <summary>
/// Calls every request function with recognisable arguments. Checks the message that is sent, the server that it goes to, and that the caller gets
/// the reply.
/// </summary>
public sealed class RequestTests : NetTest
{
    private readonly LoopbackServer[] servers = [new(), new(), new()];

    public RequestTests()
    {
        // The index is both slot and server, so the digit in the table's connection column selects
        // the server directly.
        for (var slot = 0; slot < servers.Length; slot++)
            Connect(slot, servers[slot]);
    }

    public static TheoryData<string, string, int, string, string, string, string> Requests()
    {
        var data = new TheoryData<string, string, int, string, string, string, string>();
        using var reader = new StreamReader(typeof(RequestTests).Assembly.GetManifestResourceStream("requests.tsv")!);
        // The first line holds the headings.
        reader.ReadLine();
        while (reader.ReadLine() is { } line)
        {
            var cells = line.Split('\t');
            // Column 3 is not passed on. The last column may be missing from a line, which counts
            // as no fields.
            data.Add(cells[0], cells[1], int.Parse(cells[2]), cells[4], cells[5], cells[6], cells.ElementAtOrDefault(7) ?? "");
        }

        return data;
    }

    public override void Dispose()
    {
        // The client disconnects before its servers go away.
        base.Dispose();
        foreach (var server in servers)
            server.Dispose();
    }

    /// <summary>
    /// The table is read when the tests run, not while they are being discovered.
    /// </summary>
    [Theory, MemberData(nameof(Requests), DisableDiscoveryEnumeration = true)]
    public void Every_request_is_sent_as_agreed(string function, string form, int id, string body, string connection, string replyStyle, string fields)
    {
        var replies = 0;
        var arguments = new Arguments(() => replies++);
        var method = Find(function, form);
        var values = method.GetParameters().Select(arguments.Make).ToArray();
        var server = servers[connection[0] - '0'];

        method.Invoke(null, values);
        var frame = server.Receive();
        Assert.Equal((MessageId)id, frame.Type);
        Assert.Equal(fields, Describe(body, frame.Body, arguments));

        // The first reply carries an error. Messages on one link arrive in order, so once the
        // broadcast behind it is heard, the reply has been dealt with and the count is final. This
        // is how the test can prove that a plain request does not call back on an error.
        server.Send(frame.Type, error: ErrorCode.InvalidOperation);
        server.Send(MessageId.SCSystemBroadcastNtf);
        Until(Heard(MessageId.SCSystemBroadcastNtf));
        Assert.Equal(replyStyle == "plain" ? 0 : 1, replies);

        var isHandled = false;
        // The second reply succeeds and shows who receives it. For a pending call, the count goes
        // from 1 to 2 and the general handler must stay unused. For the other styles, the general
        // handler must run.
        Client.setMessageNotify(frame.Type, _ => isHandled = true);
        method.Invoke(null, values);
        server.Receive();
        server.Send(frame.Type);
        Until(() => isHandled || replies > 1);
        Assert.Equal(!replyStyle.StartsWith("pending call"), isHandled);
    }

    [Fact]
    public void The_war_channel_talks_to_the_battle_server()
    {
        NetHelper.reqChat(ChatType.ForceWarChat, MsgType.Char, "to arms", 0);
        Assert.Equal("to arms", ReqChat.Parser.ParseFrom(servers[2].Receive().Body).Msg);
    }

    [Fact]
    public void Changing_a_request_after_it_was_handed_over_doesn_t_change_what_is_sent()
    {
        var request = new CSGetDiscountAwardReq { Type = CSGetDiscountAwardReq.Types.CardType.Month };
        NetHelper.reqGetDiscountAward(null, request);
        // No frame runs between the call and this change, so the content must already be fixed
        // when the function returns.
        request.Type = CSGetDiscountAwardReq.Types.CardType.Week;
        Assert.Equal(CSGetDiscountAwardReq.Types.CardType.Month, CSGetDiscountAwardReq.Parser.ParseFrom(servers[1].Receive().Body).Type);
    }

    [Fact]
    public void Teams_are_sent_as_the_player_has_set_them()
    {
        var player = MakePlayer();
        player.FormationSetting[1, 2] = new LocalHeroData { UID = 7 };
        player.PvpFormationSetting[0, 1] = new LocalHeroData { UID = 8 };
        // Place 0 has a position but no hero, so 0 is sent for it instead of 3. Place 1 has both,
        // so its 4 is sent.
        player.PvpFormationPos[0, 0] = 3;
        player.PvpFormationPos[0, 1] = 4;
        player.TeamSetting[4] = new LocalTeamInfo { Team = { [3] = new LocalHeroData { UID = 9 } } };
        player.MiniWorldWarTeam[0] = new LocalTeamInfo { TeamSoldierType = SoldierType.SOLDIER_ELEPHANT, Team = { [0] = new LocalHeroData { UID = 10 } } };

        NetHelper.SetHeroFormation(1);
        // Teams go out as five places, with 0 for an empty one.
        Assert.Equal([0UL, 0, 7, 0, 0], Received(SetHeroFormation.Parser).Formation.HeroId);
        NetHelper.SetPvpHeroFormation(0);
        var arena = Received(CSUpdateArenaInfo.Parser);
        Assert.Equal([0UL, 8, 0, 0, 0], arena.Herouid);
        Assert.Equal([0UL, 4, 0, 0, 0], arena.Formation);
        NetHelper.reqSetTeam(4);
        Assert.Equal([0UL, 0, 0, 9, 0], Received(ReqSetTeam.Parser).HeroId);
        NetHelper.reqSetMiniWorldWarTeam(0);
        var team = Received(LittleWarTeam.Parser);
        Assert.Equal((3U, 10UL, 5), (team.Type, team.Huid[0], team.Huid.Count));
    }

    [Theory]
    [InlineData(null, true)]
    [InlineData(599, false)]
    [InlineData(601, true)]
    public void A_friend_request_is_sent_again_only_after_ten_minutes(int? secondsSinceFirst, bool isSent)
    {
        var player = MakePlayer();
        // The cases lie a second to either side of the 600-second limit, and null stands for no
        // earlier request.
        if (secondsSinceFirst is { } seconds)
            player.LastFriendReqTime[5] = Util.GetTimestamp() - seconds;
        NetHelper.reqAddFriendOrBlack(5, isBlack: 0);
        // The mail request acts as a marker: if the friend request is held back, this is the first
        // message to arrive, and the test needn't wait for silence.
        NetHelper.reqMailInfo();
        Assert.Equal(isSent ? MessageId.CSRequestFriend : MessageId.ReqMailInfo, servers[1].Receive().Type);
        Assert.True(player.LastFriendReqTime.ContainsKey(5));
    }

    private PlayerData MakePlayer()
    {
        PlayerData.Initialize(true);
        // Creating the player data sends a request of its own. It must be taken off the queue
        // here, or the next read would get it.
        Assert.Equal(MessageId.ReqGetPushSet, servers[1].Receive().Type);
        return PlayerData.Instance;
    }

    private T Received<T>(MessageParser<T> parser)
        where T : IMessage<T> => parser.ParseFrom(servers[1].Receive().Body);

    private static MethodInfo Find(string function, string form)
    {
        var overloads = typeof(NetHelper).GetMethods().Where(method => method.Name == function).ToArray();
        // Overloads are told apart by their first parameter, an interface in the list form, and by
        // their length. A function without overloads matches any other form. With no form given,
        // the longest overload that doesn't take a list is used.
        return form switch
        {
            "list form" => overloads.Single(method => method.GetParameters()[0].ParameterType.IsInterface),
            "short form" => overloads.MinBy(method => method.GetParameters().Length)!,
            _ when overloads.Length == 1 => overloads[0],
            _ => overloads.Where(method => !method.GetParameters()[0].ParameterType.IsInterface).MaxBy(method => method.GetParameters().Length)!,
        };
    }

    /// <summary>Describes the body of a sent message, and checks that it contains all test values in <paramref name="arguments"/>.</summary>
    private static string Describe(string name, byte[] bytes, Arguments arguments)
    {
        if (name == "")
        {
            Assert.Empty(bytes);
            return "";
        }

        // The table uses protobuf names, which can differ from the C# ones, so this creates
        // message objects until one has the wanted full name.
        var descriptor = typeof(MessageType).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(IMessage)) && !type.IsAbstract)
            .Select(type => ((IMessage)Activator.CreateInstance(type)!).Descriptor)
            .First(descriptor => descriptor.FullName == name);
        var message = descriptor.Parser.ParseFrom(bytes);
        // The JSON text leaves out fields with default values, so an argument that was not copied
        // into the message is missing from it.
        Assert.All(arguments.Telling, given => Assert.Contains(given.Text, JsonFormatter.Default.Format(message)));
        return arguments.Describe(message);
    }

    private static Func<bool> Heard(MessageId type)
    {
        var isHeard = false;
        // The handler is registered when Heard is called, before Until runs its first frame.
        Client.once(type, _ => isHeard = true);
        return () => isHeard;
    }
}
