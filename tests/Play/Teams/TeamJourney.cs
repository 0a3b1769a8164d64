using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Hufu.Pages.Teams;
using Shareproto;
using Ruler = Hufu.LocalServer.Account.Player;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Teams;

/// <summary>
/// Base class for tests that each start a new game. At the start, the player's five teams are at home, and no computer player has a team on the road.
/// </summary>
public abstract class TeamJourney : IDisposable
{
    protected const string Dispatch = PAGE_PLAYER_RESOURCE_CHOOSE;

    /// <summary>Id of the enemy country. The teams that <see cref="StageEnemy"/> sends belong to computer players of this country.</summary>
    protected const uint Enemy = 3;

    /// <summary>
    /// Index of the enemy's team that <see cref="StageEnemy"/> sends. The enemy is a computer player. Computer players never send this team on their
    /// own, so it is always free.
    /// </summary>
    private const int StagedTeam = 3;

    private protected readonly PlayedRuler game = new();

    protected TeamJourney()
    {
        game.World.Arrange(realm =>
        {
            foreach (var troop in realm.Rulers.Around.SelectMany(ruler => Enumerable.Range(0, Ruler.TeamCount).Select(team => new Troop(ruler, team))).ToList())
            {
                troop.SendHome();
                if (troop.Ruler.IsComputer)
                    troop.Seat([]);
            }
        });
        Pass(TimeSpan.FromHours(1));
        game.AwaitGone(PAGE_HINT);
    }

    protected static PlayerData Player => PlayerData.Instance;

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static bool IsUp(string page) => MenuManager.Instance.isPageShowed(page);

    /// <summary>Returns the visible rows of a list, in order.</summary>
    protected static List<T> Rows<T>(UIBetterWrapContent list)
        where T : Component => [.. list.Items.Where(item => item.trans.Active).OrderBy(item => item.actualIndex).Select(item => item.trans.Get<T>()!)];

    protected static void Keep(string name)
    {
        PlayedGame.Step(15);
        PlayedGame.Keep(name);
    }

    private protected void Arrange(Action<Ruler> change)
    {
        game.World.Arrange(SampleNames.Ruler, change);
        game.Settle();
    }

    private protected T Look<T>(Func<Ruler, T> read) => game.World.Look(SampleNames.Ruler, read);

    protected void Pass(TimeSpan span)
    {
        game.World.Pass(span);
        game.Settle();
    }

    /// <summary>Advances the servers' clock until a team has arrived.</summary>
    protected void LetArrive(int team) => Pass(TimeSpan.FromSeconds(Look(ruler => ruler.Realm.Left(ruler.Get<Marches>()[team]!.Arrival))));

    /// <summary>Places a team of an enemy player at a target.</summary>
    /// <param name="which">Number of the enemy player, from 0.</param>
    /// <param name="level">Level of the team's heroes.</param>
    protected void StageEnemy(int which, RunTargetType kind, ulong target, uint level)
    {
        uint seconds = 0;
        Arrange(own =>
        {
            var enemy = own.Realm.Rulers.Computers.Where(ruler => ruler.Record.Force == Enemy).ElementAt(which);
            TeamAnswers.Fill(enemy, StagedTeam, [.. own.Heroes.Skip(8 + which * 3).Take(3).Select(hero => Recruiting.Give(enemy, hero.Id, level).Udid)]);
            enemy.Get<Marches>().Send(StagedTeam, kind, target);
            seconds = own.Realm.Left(enemy.Get<Marches>()[StagedTeam]!.Arrival);
        });
        Pass(TimeSpan.FromSeconds(seconds));
    }

    protected void Tap(Component widget) => Tap(widget.Node);

    protected void Tap(Node node) => game.TapAndSettle(node);

    /// <summary>Taps a node and checks the message that appears.</summary>
    protected void Refused(Node node, string key, object? value = null)
    {
        MenuHelper.ShowChatTooFastIndicator("-");
        game.Settle();
        Tap(node);
        var text = value == null ? Util._T(key) : Util.Fill(key, value);
        Assert.True(PlayedGame.Sees(text), $"'{text}' is not said.");
    }

    protected void Back(string page)
    {
        PlayedGame.Escape();
        game.AwaitGone(page);
        game.Settle();
    }

    /// <summary>Chooses teams on the page that is opening, and sends them. Checks that their march takes as long as the page has shown.</summary>
    protected void Send(params int[] teams)
    {
        var page = game.Await<PlayerResourceChooseUI>(Dispatch);
        foreach (var team in teams)
            Tap(Rows<TeamInfoTeam>(page.TeamWrapContent).Single(row => row.TeamIndex == team));
        Keep("teams-dispatch");
        var told = page.MarchTip.Active ? TimeSpan.Parse(page.MarchTime.Text[^"00:00:00".Length..], CultureInfo.InvariantCulture).TotalSeconds : 0;
        Tap(page.ChooseButton);
        game.AwaitGone(Dispatch);
        if (!Player.getTeamMoveData(teams[0])!.IsMove)
            return;
        Util.GetTeamArriveTime(teams[0], moveTime: 0, out var needed, out _);
        Assert.InRange(told, needed - 10, needed + 10);
    }
}
