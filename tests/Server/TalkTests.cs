/*
 * Lets game time run and checks the chat lines that reach one player's client, covering the world,
 * country and private channels. Hear discards the pushes the client already holds, makes a request
 * and decodes the chat lines that come with the answer, so a test that needs a whole history adds
 * each result to a list of its own. Whether a friend is present is read straight from the world
 * through IsHere. The choice of an answer's topic is tested on Replies alone, without time or
 * chat.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Social;
using NetMsg;

namespace Hufu.Server.Tests;

/// <summary>Tests what computer players write in the chat, and when.</summary>
public sealed class TalkTests : RulerTest
{
    private const int LinesWithoutRepetition = 40;

    /// <summary>
    /// A speaker's user id modulo this number gives the group whose texts he shares.
    /// </summary>
    private static readonly uint tempers = (uint)Enum.GetValues<Temper>().Length;

    [Fact]
    public void Nobody_says_again_what_was_just_said_and_greetings_fit_the_hour()
    {
        // TestWorld switches this on for the worlds it starts, so it has to be switched off here
        // before time passes.
        test.World.Interference.KeepsPeace = false;
        var lines = new List<ChatAck>();
        for (var passed = TimeSpan.Zero; passed < TimeSpan.FromDays(1); passed += TimeSpan.FromMinutes(20))
        {
            test.World.Pass(TimeSpan.FromMinutes(20));
            lines.AddRange(Hear().Where(static line => line.ChatType == (uint)ChatAnswers.Channel.World));
        }

        // More than 200 lines are required, because the checks below would also pass on an empty
        // or very short list.
        Assert.True(lines.Count > 5 * LinesWithoutRepetition);
        Assert.All(lines.Index(), line => Assert.DoesNotContain(line.Item.Msg, lines.Skip(line.Index + 1).Take(LinesWithoutRepetition).Select(static later => later.Msg)));
        // The same text may come from several speakers, but only if their ids leave the same
        // remainder.
        Assert.All(lines.GroupBy(static line => line.Msg), static same => Assert.Single(same.Select(static line => line.FromInfo.UserId % tempers).Distinct()));
        foreach (var (greeting, first, last) in new[] { ("Good morning", 5, 11), ("Good afternoon", 12, 16), ("Good evening", 17, 21) })
            Assert.All(Hours(greeting), hour => Assert.InRange(hour, first, last));

        int[] Hours(string greeting)
        {
            var greetings = lines.Where(line => line.Msg.StartsWith(greeting, StringComparison.Ordinal));
            // The hour is taken in UTC, and both bounds of the ranges above count: a greeting at
            // 11:59 has hour 11 and is still a morning one.
            int[] hours = [.. greetings.Select(static line => DateTimeOffset.FromUnixTimeSeconds(line.SendTime).Hour)];
            Assert.NotEmpty(hours);
            return hours;
        }
    }

    [Fact]
    public void Rulers_of_his_country_talk_about_the_player()
    {
        var lines = new List<ChatAck>();
        for (var hour = 0; hour < 12; hour++)
        {
            test.World.Pass(TimeSpan.FromHours(1));
            lines.AddRange(Hear().Where(static line => line.ChatType == (uint)ChatAnswers.Channel.Force));
        }

        var name = Look(static ruler => ruler.Name);
        Assert.Contains(lines, line => line.Msg.Contains(name, StringComparison.Ordinal) && line.Msg.Contains("Chengdu", StringComparison.Ordinal));
    }

    /// <summary>
    /// Only the first reply's topic counts. The first letter greets and asks, and advice wins;
    /// "This" and "third" contain "hi", which must not count as a greeting.
    /// </summary>
    [Theory]
    [InlineData("Hello! What should a beginner do first?", "ANSWER_ADVICE")]
    [InlineData("hi there", "ANSWER_GREETING")]
    [InlineData("This is the third time", "ANSWER_REMARK")]
    [InlineData("Are you a bot?", "ANSWER_PERSON")]
    [InlineData("你是真人吗？", "ANSWER_PERSON")]
    [InlineData("多谢！", "ANSWER_THANKS")]
    [InlineData("你喜欢茶吗", "ANSWER_QUESTION")]
    public void A_computer_player_s_answer_fits_the_message(string letter, string topic) => Assert.Equal(topic, Replies.To(letter)[0].Name);

    [Fact]
    public void Who_is_away_answers_when_he_is_back()
    {
        uint friend;
        // FirstOrDefault gives 0 as long as no friend is away, so time passes until one is.
        while ((friend = Look(static ruler => ruler.Get<Acquaintances>().Friends.FirstOrDefault(id => !IsHere(ruler, id)))) == 0)
            test.World.Pass(TimeSpan.FromMinutes(1));
        game.Ask<ChatAck>(MessageId.ReqChat, new ReqChat { ToUserId = friend, Msg = "Where are you?" });
        test.World.Pass(TimeSpan.FromMinutes(1));
        Assert.Empty(Answers());
        while (!Look(ruler => IsHere(ruler, friend)))
            test.World.Pass(TimeSpan.FromSeconds(30));

        var answers = Answers();
        var secondsOnline = 0;
        // Only steps after which the friend is online count towards the limit of 420 seconds,
        // which makes 14 steps of 30 seconds. Time in which he is away again does not use it up.
        while (answers.Length == 0 && secondsOnline < 7 * 60)
        {
            test.World.Pass(TimeSpan.FromSeconds(30));
            answers = Answers();
            if (Look(ruler => IsHere(ruler, friend)))
                secondsOnline += 30;
        }

        Assert.Contains("Chengdu", answers.Single().Msg, StringComparison.Ordinal);

        ChatAck[] Answers() => [.. Hear().Where(line => line.ChatType == (uint)ChatAnswers.Channel.Private && line.FromInfo.UserId == friend)];
    }

    private static bool IsHere(Player ruler, uint other) => ruler.Realm.Rulers.Find(other)!.Get<Presence>().IsHere;

    private ChatAck[] Hear()
    {
        game.Pushes.Clear();
        game.Ask(MessageId.ReqGetPushSet);
        return [.. game.Pushes.Where(static push => push.Type == MessageId.ReqChat).Select(static push => ChatAck.Parser.ParseFrom(push.Body))];
    }
}
