using System.Numerics;
using Hufu.Engine;
using Hufu.LocalServer.Battle;
using Hufu.Pages.Arena;
using Hufu.Pages.Battle;
using Hufu.Play.Tests.Arena;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Battle;

/// <summary>What the player sees of the heroes while the armies go at each other.</summary>
public sealed class FramingTests : PlayedBattle
{
    private const float FirstSeconds = 10;

    /// <summary>From a hero's feet to the banner over him; in a melee banners make room for each other.</summary>
    private const float FarthestBanner = 250;

    private static readonly (Vector2 Least, Vector2 Most) screen = (new(-930, -510), new(930, 510));

    /// <summary>Between the screen's left edge and the buttons at the right, the heroes' cards and the bars of the forces.</summary>
    private static readonly (Vector2 Least, Vector2 Most) free = (new(-900, -265), new(790, 400));

    [Fact]
    public void All_heroes_of_the_arena_are_seen_from_the_charge_on()
    {
        Tap(game.EnterArena().Opponents.Cards[0].FightBtn);
        Tap(game.Await<PvpEnemyInfoUI>(PAGE_PVP_ENEMY_INFO).StartButton);
        Tap(game.Await<PvpFormationSettingUI>(TeamPage).StartButton);
        AwaitFormation();
        WatchTheClash("arena");
    }

    [Fact]
    public void All_heroes_of_a_quest_are_seen_from_the_charge_on()
    {
        RideToBandits();
        MarchOut();
        WatchTheClash("quest");
    }

    [Fact]
    public void Six_enemies_on_the_outermost_places_are_seen_from_the_charge_on()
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
        var stage = Battle.Stage;
        Tap(FormationPage.FastStartButton);
        game.Until(static () => Fight.IsGameStart);
        while (Fight.Time < FirstSeconds)
        {
            PlayedGame.Step(1);
            var (least, most) = stage.Director.IsPlaying ? screen : free;
            foreach (var sign in stage.Legions.LegionInofs.Where(static sign => sign.Node.Active))
            {
                var feet = stage.Director.MainCamera.ToInterface(sign.Legion.Hero.Position).AsVector2();
                var banner = sign.Node.LocalPosition.AsVector2();
                Assert.Equal(Vector2.Clamp(feet, least, most), feet);
                Assert.True(stage.Director.IsPlaying || Vector2.Distance(feet, banner) < FarthestBanner, $"{sign.NameLabel.Text} is at {feet}, his banner at {banner}");
            }
        }

        PlayedGame.Keep($"framing-{name}");
    }
}
