using System.Numerics;
using Hufu.BattleView;
using Hufu.LocalServer.Battle;
using Hufu.Pages.Arena;
using Hufu.Pages.Battle;
using Hufu.Play.Tests.Arena;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Battle;

/// <summary>Checks that the camera keeps the heroes in view while the armies approach each other.</summary>
public sealed class FramingTests : PlayedBattle
{
    private const float FirstSeconds = 10;

    private static readonly (Vector2 Least, Vector2 Most) screen = (new(-930, -510), new(930, 510));

    /// <summary>The part of the screen that isn't covered by buttons, hero cards or the two sides' health bars.</summary>
    private static readonly (Vector2 Least, Vector2 Most) free = (new(-900, -265), new(790, 400));

    private static IEnumerable<BattleLegionInfo> Banners => Battle.Stage.Legions.LegionInofs.Where(static sign => sign.Node.Active);

    [Fact]
    public void All_heroes_of_the_arena_are_seen_when_the_fight_begins()
    {
        Tap(game.EnterArena().Opponents.Cards[0].FightBtn);
        Tap(game.Await<PvpEnemyInfoUI>(PAGE_PVP_ENEMY_INFO).StartButton);
        Tap(game.Await<PvpFormationSettingUI>(TeamPage).StartButton);
        AwaitFormation();
        WatchTheClash("arena");
    }

    [Fact]
    public void All_heroes_of_a_quest_are_seen_when_the_fight_begins()
    {
        RideToBandits();
        MarchOut();
        WatchTheClash("quest");
    }

    [Fact]
    public void Six_enemies_on_the_outermost_places_are_seen_when_the_fight_begins()
    {
        int[] places = [0, 4, 5, 9, 10, 14];
        RideToBandits(Champions);
        Arrange(ruler =>
        {
            var enemies = ruler.Get<Battles>().Find(Bandits.QuestData!.Battle.BattleId)!.Enemies;
            enemies.Add(EnemyTeams.Muster(ruler.Realm, Champions)[0]);
            foreach (var (enemy, place) in enemies.Zip(places))
                enemy.Formation = (uint)place;
        });
        MarchOut();
        Assert.Equal(places.Length, Fight.Legions.OpponentLegions.Count);
        WatchTheClash("six");
    }

    private void WatchTheClash(string name)
    {
        var director = Battle.Stage.Director;
        Tap(FormationPage.FastStartButton);
        game.Until(static () => Fight.IsGameStart);
        while (director.IsPlaying)
        {
            PlayedGame.Step(1);
            Look(screen);
        }

        Look(free);
        PlayedGame.Keep($"framing-{name}");

        // The camera must now stay where it is until the player moves it. All banners must stay on the screen, even if their legions walk out of
        // view.
        var view = director.Node.Position;
        game.Until(static () => Fight.Time > FirstSeconds);
        Assert.Equal(view, director.Node.Position);
        Assert.All(Banners, static sign => Assert.True(Vector2.Clamp(sign.Node.LocalPosition.AsVector2(), screen.Least, screen.Most) == sign.Node.LocalPosition.AsVector2()));
        PlayedGame.Drag(Vector2.Zero, new Vector2(0, -200));
        Assert.NotEqual(view, director.Node.Position);
    }

    private static void Look((Vector2 Least, Vector2 Most) part)
    {
        foreach (var sign in Banners)
        {
            var feet = Battle.Stage.Director.MainCamera.ToInterface(sign.Legion.Hero.Position).AsVector2();
            Assert.Equal(Vector2.Clamp(feet, part.Least, part.Most), feet);
        }
    }
}
