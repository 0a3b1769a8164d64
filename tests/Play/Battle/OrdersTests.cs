/*
 * Gives orders to the legions with mouse and finger, and compares what the pages show with the
 * state of the fight. One test moves legions between places and restarts the game to see that the
 * arrangement was stored. The other draws routes on the map, starts the fight and opens the map
 * again. Both build on the orders given earlier in the same test, so moving a step changes what
 * later checks expect.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.State;
using Hufu.LocalServer;
using Hufu.Pages.Battle;

namespace Hufu.Play.Tests.Battle;

/// <summary>Tests the legions' places and routes, before the fight and during it.</summary>
public sealed class OrdersTests : PlayedBattle
{
    /// <summary>
    /// The index is the legion and the value is its place. The list is read from the current fight
    /// on each call, so it's also right after a restart.
    /// </summary>
    private static IReadOnlyList<int> Places => Fight.Placement.MyLegionsPositionIndex;

    [Fact]
    public void Legions_are_carried_to_other_places_and_stand_there_after_a_restart()
    {
        RideToBandits();
        MarchOut();
        Assert.Equal([0, 1, 2, 3, 4], Places);

        // While the mouse is over one of the player's legions, each enemy shows how much damage this legion does to it.
        var signs = Battle.Stage.Legions.LegionInofs.Where(static sign => sign.Legion.Camp == LegionCamp.LEGION_CAMP_2).ToArray();
        // These numbers serve both as places and as indexes of legions, which works only while
        // each legion still stands on the place of its own number, as checked above.
        foreach (var place in new[] { 1, 4 })
        {
            Point(OnScreen(place));
            Assert.All(signs, sign => AssertWeighed(Fight.Legions.MyLegions[place], sign.Legion, sign.Edge.Text));
            PlayedGame.Keep($"battle-weighed-{place}");
        }

        Point(default);
        Assert.All(signs, static sign => Assert.Equal("", sign.Edge.Text));
        // The first drag goes to an empty place, the second to an occupied one, whose legion
        // changes places with the dragged one: 0, 1, 2, 3, 4 becomes 7, 1, 2, 3, 4 and then 7, 2,
        // 1, 3, 4.
        PlayedGame.Drag(OnScreen(0), OnScreen(7));
        PlayedGame.Drag(OnScreen(1), OnScreen(2));
        Assert.Equal([7, 2, 1, 3, 4], Places);
        Charge();
        Assert.Equal([7, 2, 1, 3, 4], BattleConfigData.Load().formations.Single().Positions);

        Retreat(FightPage.RetreatButton);
        GoHome(DefeatPage);

        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        RideToBandits();
        MarchOut();
        Assert.Equal([7, 2, 1, 3, 4], Places);

        static void Point(Vector2 place)
        {
            InputQueue.Post(new HoverEvent(place));
            PlayedGame.Step(3);
        }
    }

    [Fact]
    public void Routes_are_drawn_and_tapped_on_the_map()
    {
        RideToBandits(Champions);
        MarchOut();
        OpenMap(FormationPage.FinishButton);
        var own = Icons(isOwn: true);
        var enemies = Icons(isOwn: false);

        PlayedGame.Drag(At(own[0]), At(enemies[0]), frames: 20);
        Assert.Equal((LegionState.LEGION_STATE_MARCH, enemies[0].Legion), (own[0].Legion.State, own[0].Legion.TargetLegion));
        // The order matters: the legion tapped last, own[1], stays selected and receives the
        // target that is tapped next.
        foreach (var weighed in new[] { own[4], own[1] })
        {
            Tap(weighed);
            Assert.All(enemies, enemy => AssertWeighed(weighed.Legion, enemy.Legion, enemy.Edge.Text));
        }

        Tap(enemies[3]);
        Assert.Equal(enemies[3].Legion, own[1].Legion.TargetLegion);

        // The player draws a route straight through an obstacle. The legion's route must lead around it.
        Tap(RoutePage.PatrolModeButton);
        // Takes the obstacle nearest to the origin whose middle lies inside the battlefield.
        var rock = Fight.Field.Obstacles.Select(Middle).Where(Fight.Field.IsInBattleField).MinBy(static middle => middle.Length());
        // Searches along the X axis from 15 to 160 units past the middle for the first walkable
        // point, then goes 20 units further. With the middle at x = 10 and free ground at 25, the
        // route is drawn to 45. The final point isn't checked itself, and the route may end up to
        // 30 units from it.
        var beyond = Enumerable.Range(3, 30).Select(step => rock + Vector3.UnitX * 5 * step).First(Fight.Field.Map.IsWalkable) + Vector3.UnitX * 20;
        Draw(At(own[2]), RoutePage.Board.OnScreen(rock), RoutePage.Board.OnScreen(beyond));
        var route = own[2].Legion.WayPoints;
        Assert.Equal(LegionState.LEGION_STATE_PATROL, own[2].Legion.State);
        Assert.All(route, static point => Assert.True(Fight.Field.Map.IsWalkable(point)));
        Assert.InRange(Vector3.Distance(route[^1], beyond), 0, 30);
        game.Settle();
        PlayedGame.Keep("battle-routes");

        Tap(RoutePage.ExplainButton);
        game.Settle();
        PlayedGame.Keep("battle-route-help");
        // Going left from the first page of the help leads to the last one.
        Tap(RoutePage.ExplainObj.LeftBtn);
        game.See("3/3");
        PlayedGame.Escape();

        Tap(RoutePage.FormationButton);
        game.Until(static () => FormationPage.IsShowed);
        // Returning to the formation page discards the targets given so far, but the map keeps its
        // patrol mode. Target mode must therefore be chosen again before the taps below can set a
        // target.
        Assert.Null(Fight.Legions.MyLegions[0].TargetLegion);
        OpenMap(FormationPage.FinishButton);
        Assert.True(RoutePage.Board.IsPatrolMode);
        Tap(RoutePage.TargetModeButton);
        Tap(own[4]);
        Tap(enemies[1]);
        Tap(RoutePage.StartButton);
        game.Until(static () => Fight.IsGameStart);
        Assert.Equal(enemies[1].Legion, own[4].Legion.TargetLegion);
        // Legions without an order of their own, and the enemies, must have a route too once the
        // fight starts.
        Assert.All(Fight.Legions.All, static legion => Assert.NotEmpty(legion.WayPoints));

        // The map is opened only when no hero is in the middle of a special attack.
        game.Until(static () => FightPage.IsShowed && !Fight.Legions.All.Exists(static legion => legion.Hero.IsSpecialAttack));
        OpenMap(FightPage.RouteButton);
        var time = Fight.Time;
        PlayedGame.Step(10);
        // The fight's clock stands still while the map is open, and the way back to the formation
        // is closed once the fight has begun.
        Assert.Equal((time, false), (Fight.Time, RoutePage.FormationButton.Node.Active));
        Tap(RoutePage.StartButton);
        game.Until(() => FightPage.IsShowed && Fight.Time > time);
    }

    private static void AssertWeighed(LegionControllerBase weighed, LegionControllerBase enemy, string edge)
    {
        // A factor of 1.25 must read +25%, 0.9 must read -10%, and 1 must read ±0%. Tags in square
        // brackets are removed from the label before comparing.
        var percent = MathF.Round((Fight.DamageFactors.GetDamageFactor(weighed.SoldiersOfLegion, enemy.SoldiersOfLegion) - 1) * 100);
        Assert.Equal($"{percent:+0;-0;±0}%", Regex.Replace(edge, @"\[[^]]*\]", ""));
    }

    /// <summary>
    /// Averages the corners. Their Y becomes the Z of the world, since the ground is the plane at
    /// height 0.
    /// </summary>
    private static Vector3 Middle(Vector2[] corners) => new(corners.Average(static corner => corner.X), 0, corners.Average(static corner => corner.Y));

    private static BattleUIRouteLegion[] Icons(bool isOwn) => [.. RoutePage.Board.Icons.Where(icon => icon.IsOwn == isOwn)];

    /// <summary>
    /// Keeps the finger down through all corners, so that the whole line is one stroke. Each
    /// section takes 12 moves, so three corners make 24.
    /// </summary>
    private static void Draw(params Vector2[] corners)
    {
        const int Moves = 12;
        Touch(TouchPhase.Began, corners[0]);
        foreach (var (from, to) in corners.Zip(corners.Skip(1)))
        {
            for (var i = 1; i <= Moves; i++)
                Touch(TouchPhase.Moved, Vector2.Lerp(from, to, (float)i / Moves));
        }

        Touch(TouchPhase.Ended, corners[^1]);
    }

    private void OpenMap(Button button)
    {
        Tap(button);
        game.Until(static () => RoutePage.IsShowed);
    }
}
