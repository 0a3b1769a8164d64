using Google.Protobuf;
using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.Net.Tests;
using Hufu.Tables;
using Hufu.Tests.Shared;
using NetMsg;
using Onlineproto;
using PlayerModel = Hufu.Game.State.PlayerData;

namespace Hufu.Heroes.Tests;

/// <summary>Base of tests that enter a game with the real design tables. The test itself sends the server's messages.</summary>
public abstract class HeroTest : NetTest
{
    private const int Game = 1;

    protected LoopbackServer Server { get; } = new();

    protected HeroTest()
    {
        ConfigDataUtil.Source ??= new FolderTableSource(Path.Combine(ProjectFolder.Path, "content", "tables"));
        Connect(Game, Server);
        WorldData.Initialize(true);
    }

    protected static PlayerModel Player => PlayerModel.Instance;

    public override void Dispose()
    {
        base.Dispose();
        Server.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Enters the game with these heroes.</summary>
    protected static void Enter(params HeroInfo[] heroes) => Enter(new sc_enter_srv(), heroes);

    protected static void Enter(sc_enter_srv reply, params HeroInfo[] heroes)
    {
        PlayerModel.Initialize(true);
        reply.Heroes = new HeroAck { Heros = { heroes } };
        Player.setData(reply);
    }

    /// <summary>Tells the client which country and guild hold a city. The client forgets the owners of all other cities.</summary>
    protected static void Hold(uint city, uint force, ulong guild = 0)
    {
        WorldData.Initialize(true);
        WorldData.Instance.setData(new sc_enter_srv
        {
            AllCityForces = new AllCityForcesAck { CityId = { city }, Force = { force }, Guild = { guild }, Level = { 1 } },
        });
    }

    protected static HeroInfo Record(int card, int level = 1, int promotion = 0, int uid = 0) => new()
    {
        Udid = (ulong)(uid == 0 ? card : uid),
        Id = (uint)card,
        Level = (uint)level,
        StarLevel = (uint)promotion,
    };

    protected static LocalHeroData Hero(long uid) => Player.GetHeroByUid(uid)!;

    /// <summary>Sends a push and waits until the client has processed it.</summary>
    protected void Push(MessageId type, IMessage body, Func<bool> isDone)
    {
        Server.Send(type, body);
        Until(isDone);
    }
}
