/*
 * Compares the game's enums and reply table with the descriptors that Protobuf generates, so that
 * a change on one side shows up here. AssertSame does this for enums and the attribute keys. The
 * other tests turn small messages into bytes or JSON and back, and set the game's converter
 * against the library's own formatter and parser.
 */
using CommonEnum;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Hufu.Tests.Shared;
using NetMsg;

namespace Hufu.Protocol.Tests;

/// <summary>
/// Checks that the hand-written lists of message ids, error codes and player attributes match the protocol's schemas. Also tests the rules of the
/// wire format that clients and servers share.
/// </summary>
public class MessageTests
{
    [Fact]
    public void Ids_codes_and_keys_are_those_of_the_schemas()
    {
        AssertSame(MessageType.Descriptor.EnumTypes[0], Enum.GetValues<MessageId>().Select(type => (type.ToString(), (int)type)));
        AssertSame(ErrCode.ErrorReflection.Descriptor.EnumTypes[0], Enum.GetValues<ErrorCode>().Select(code => (code.ToString(), (int)code)));
        // USER_ATTR is a class of uint constants here, so its entries come from reflection. A
        // boxed uint must be unboxed as uint before it can become an int, or the cast throws.
        AssertSame(CommonEnumReflection.Descriptor.EnumTypes.Single(type => type.Name == "USER_ATTR"),
            typeof(USER_ATTR).GetFields().Select(key => (key.Name, (int)(uint)key.GetRawConstantValue()!)));
    }

    /// <summary>
    /// Compares in sequence, so a missing, extra or moved value fails too. Enum.GetValues sorts by
    /// number but a schema keeps its declared order, so the enums match only if the schema lists
    /// ascending numbers.
    /// </summary>
    static void AssertSame(EnumDescriptor schema, IEnumerable<(string, int)> values) =>
        Assert.Equal(schema.Values.Select(value => (value.Name, value.Number)), values);

    [Theory]
    [InlineData(96, "DbprotoIllegal")]
    [InlineData(115, "ArenaAwardGived")]
    [InlineData(265, "265")]
    [InlineData(-1, "-1")]
    public void An_error_code_is_shown_by_its_name_or_else_by_its_number(int code, string name) => Assert.Equal(name, ((ErrorCode)code).DisplayName());

    [Theory]
    [InlineData(8, "onlineproto.sc_enter_srv")]
    [InlineData(344, "onlineproto.sc_enter_srv")]
    [InlineData(16, "loginproto.sc_session_login")]
    [InlineData(3008, "NetMsg.SCLuckDraw")]
    [InlineData(5000, "NetMsg.SCHeartbeatAck")]
    [InlineData(32004, "matchingproto.WorldWarStartToOnline")]
    public void Replies_are_known_by_the_id_of_their_request(int id, string message)
    {
        // Zero bytes parse to a message with nothing set, which is enough to learn its type.
        var body = ReplyBodies.Parsers[(MessageId)id]!.ParseFrom(ByteString.Empty);
        Assert.Equal(message, body.Descriptor.FullName);
        Assert.Equal(0, body.CalculateSize());
    }

    [Fact]
    public void The_reply_table_is_complete()
    {
        Assert.Equal(348, ReplyBodies.Parsers.Count);
        Assert.Equal([MessageId.CSGetActivityAwardReq], ReplyBodies.Parsers.Where(entry => entry.Value == null).Select(entry => entry.Key));
        Assert.False(ReplyBodies.Parsers.ContainsKey(MessageId.SCKickPlayer));
    }

    [Fact]
    public void Lists_of_numbers_are_read_packed_and_unpacked()
    {
        var packed = new PlayerData { Soldiers = { 1, 2, 3 } }.ToByteArray();
        // A tag is the field number times 8 plus the wire type: 27 * 8 + 2 = 218, written as DA
        // 01, and then the length 3. Unpacked, every number has its own tag, 27 * 8 + 0 = 216, or
        // D8 01.
        Assert.Equal([0xDA, 0x01, 3, 1, 2, 3], packed);
        byte[] unpacked = [0xD8, 0x01, 1, 0xD8, 0x01, 2, 0xD8, 0x01, 3];
        Assert.Equal(PlayerData.Parser.ParseFrom(packed), PlayerData.Parser.ParseFrom(unpacked));
    }

    /// <summary>
    /// The game's own JSON converter and the Protobuf library must be able to read each other's messages. Other servers and clients use the library.
    /// </summary>
    [Fact]
    public void Messages_are_the_same_JSON_to_us_and_to_the_library()
    {
        var bodies = new HostileBodies(new Random(1));
        // The message type is known only at run time, so the generic method is closed by
        // reflection. The lookup by name needs a single public overload of Read.
        var read = typeof(MessageJson).GetMethod(nameof(MessageJson.Read))!;
        foreach (var type in NetMsgReflection.Descriptor.MessageTypes)
        {
            var message = bodies.Make(type);
            Assert.Equal(message, read.MakeGenericMethod(type.ClrType).Invoke(null, [JsonFormatter.Default.Format(message)]));
        }

        foreach (var type in (MessageDescriptor[])[NewActivityCfgAck.Descriptor, Shareproto.NewActivityCardCfg.Descriptor, Shareproto.NewActivityCardData.Descriptor])
        {
            var message = bodies.Make(type);
            Assert.Equal(message, JsonParser.Default.Parse(MessageJson.Write(message), type));
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("""{"ncfg":{"id":-1}}""")]
    [InlineData("""{"ncfg":{"type":"Nothing"}}""")]
    public void JSON_that_isn_t_the_expected_message_is_refused(string text) =>
        Assert.Throws<InvalidDataException>(() => MessageJson.Read<NewActivityCfgAck>(text));

    [Fact]
    public void Activity_configuration_is_read_by_field_name()
    {
        // The unknown field "later" must be skipped, and an empty object must give a message, not
        // null.
        var read = MessageJson.Read<NewActivityCfgAck>("""{"ncfg":{},"ccfg":[{"protojson":["x"]}],"later":{}}""");
        Assert.NotNull(read.Ncfg);
        Assert.Equal(["x"], read.Ccfg[0].Protojson);
    }
}
