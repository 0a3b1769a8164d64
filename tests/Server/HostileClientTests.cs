using System.Reflection;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Hufu.LocalServer;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Ground;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Sieges;
using Hufu.Tests.Shared;
using NetMsg;

namespace Hufu.Server.Tests;

/// <summary>
/// Sends every kind of request to the servers, with random content. No request may make the servers fail, give the player endless goods, or damage
/// the saved game. To play more rounds, set the environment variable HUFU_HOSTILE to the first random seed and the number of rounds, for example
/// "7,100".
/// </summary>
public sealed class HostileClientTests : FileTest
{
    private const int TimesEach = 5;
    private const int MostFreeGifts = 25;

    /// <summary>
    /// Requests that the servers always answer, one for each kind of connection. The test sends such a request after each random request. When the
    /// answer arrives, the servers have also processed the random request.
    /// </summary>
    private static readonly Dictionary<Type, MessageId> lastWords = new()
    {
        [typeof(LoginConnection)] = MessageId.ReqServerList,
        [typeof(GameConnection)] = MessageId.CSHeartbeatReq,
        [typeof(Player)] = MessageId.CSHeartbeatReq,
        [typeof(BattleConnection)] = MessageId.ReqWorldWarCartList,
    };

    [Fact]
    public void No_request_harms_the_servers_or_their_file()
    {
        foreach (var seed in HostileBodies.Seeds(rounds: 1))
        {
            File.Delete(RealmPath);
            time.Mislead(TimeSpan.Zero);
            using (var test = Start())
            {
                new Round(test, seed).Play();
                // The test has moved the time in the game forward by less than a week, but not the computer's clock. If that clock stayed behind, the
                // servers would report at the next start that it was set back.
                time.Mislead(TimeSpan.FromDays(7));
                time.Pass(TimeSpan.FromMinutes(2));
            }
            using var again = Start();
            again.Enter(SampleNames.Ruler).Game.Dispose();
            Assert.Empty(troubles);
        }
    }

    private sealed class Round
    {
        private readonly TestWorld test;
        private readonly int seed;
        private readonly Random chance;
        private readonly HostileBodies bodies;
        private readonly Dictionary<Type, RawClient> links = [];

        public Round(TestWorld test, int seed)
        {
            this.test = test;
            this.seed = seed;
            chance = new Random(seed);
            bodies = new HostileBodies(chance);
        }

        public void Play()
        {
            var requests = Marks.Of<AnswersAttribute>()
                .Select(answer => (answer.Mark.Request, Types: answer.Method.GetParameters().Select(static parameter => parameter.ParameterType).ToArray()))
                .OrderBy(static request => request.Request)
                .ToArray();
            for (var time = 0; time < TimesEach; time++)
            {
                Connect();
                chance.Shuffle(requests);
                foreach (var (request, types) in requests)
                    Try(request, types[0], types.Length > 1 ? bodies.Make(DescriptorOf(types[1])) : null);
                foreach (var link in links.Values)
                    link.Dispose();
                test.World.Pass(TimeSpan.FromHours(chance.Next(1, 30)));
                Check("The time after it", null);
            }
        }

        private static MessageDescriptor DescriptorOf(Type type) =>
            (MessageDescriptor)type.GetProperty("Descriptor", BindingFlags.Static | BindingFlags.Public)!.GetValue(null)!;

        private void Connect()
        {
            var (game, start) = test.Enter(SampleNames.Ruler);
            bodies.Learn(start);
            var login = WayIn.LogIn(test.World.LoginAddress, SampleNames.Ruler, out var session);
            var battle = new RawClient(BattleAddress());
            var war = test.World.DeclareWar(start.PlayerData.Force, seconds: 1);
            test.World.Pass(TimeSpan.FromSeconds(SiegeDuels.SecondsToFirst));
            battle.Ask(MessageId.ReqEnterWorldWar, new ReqEnterWorldWar { WorldWarId = war.Id, Userid = start.PlayerData.Id, Session = session });
            links[typeof(LoginConnection)] = login;
            links[typeof(BattleConnection)] = battle;
            links[typeof(GameConnection)] = links[typeof(Player)] = game;
        }

        private string BattleAddress()
        {
            var port = 0u;
            test.World.Arrange(realm => port = realm.BattlePort);
            return $"127.0.0.1:{port}";
        }

        private void Try(MessageId request, Type asker, IMessage? body)
        {
            var before = Owned();
            Send(request, asker, body);
            for (var gifts = 0; Owned().IsGiftTo(before); gifts++)
            {
                if (gifts == MostFreeGifts)
                    Fail("It gives without end.", request, body);
                before = Owned();
                Send(request, asker, body);
            }
        }

        private void Send(MessageId request, Type asker, IMessage? body)
        {
            var link = links[asker];
            try
            {
                link.Send(request, body);
                link.Ask(lastWords[asker]);
            }
            catch (IOException fault)
            {
                Fail(fault.Message, request, body);
            }

            foreach (var (type, content) in link.Pushes)
            {
                if (ReplyBodies.Parsers.GetValueOrDefault(type)?.ParseFrom(content) is { } told)
                    bodies.Learn(told);
            }

            link.Pushes.Clear();
            Check(request, body);
        }

        private void Check(object request, IMessage? body)
        {
            if (test.World.Log.Faults.Count > 0)
                Fail(test.World.Log.Faults.First(), request, body);
            if (Owned().Impossible is { } fortune)
                Fail($"Now he has {fortune}.", request, body);
        }

        private Belongings Owned() => test.World.Look(SampleNames.Ruler, Belongings.Of);

        private void Fail(string why, object request, IMessage? body)
        {
            var sent = body?.ToString() ?? "";
            Assert.Fail($"Seed {seed}, {request}: {why}\nIt was asked with {sent[..Math.Min(sent.Length, 2000)]}");
        }
    }
}
