using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Sieges;
using Hufu.Game.Ui;
using Hufu.LocalServer.Battle;
using Hufu.Pages.Main;
using Hufu.Play.Tests.Duel;
using Hufu.Play.Tests.Sieges;
using Hufu.SiegeField;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>
/// Visits all places of the game repeatedly and checks that memory use doesn't grow. Set HUFU_ROUNDS=20 for 20 rounds. The test's output shows the
/// memory use.
/// </summary>
public sealed class RoundTripTests(ITestOutputHelper output) : SiegeJourney
{
    private const double MostGrowth = 1.1;
    private const int Rabble = 2;
    private const int EasyDuel = 90000;

    [Fact]
    public void Visiting_all_places_again_and_again_needs_no_more_memory()
    {
        var rounds = int.Parse(Environment.GetEnvironmentVariable("HUFU_ROUNDS") ?? "3");
        Arrange(static ruler => ruler.Heroes.First().ExtraStrength = new NetMsg.HeroAttr { Lv = 200 });
        var second = 0L;
        Keep("round-world");
        Weigh("At first");
        for (var round = 1; round <= rounds; round++)
        {
            // Heroes rest after a fight. Reset that, so that they can fight in every round.
            Arrange(static ruler => ruler.Heroes.ToList().ForEach(static hero => hero.CdTime = 0));
            VisitCampAndCity();
            Fight();
            MenuHelper.ShowVSChooseHeroPage(VSType.TRAINNING, EasyDuel);
            game.FightDuel();
            BesiegeCity();
            var memory = Weigh($"Round {round}");
            if (round == 2)
                second = memory;
            Assert.InRange(memory, 0, round > 2 ? (long)(MostGrowth * second) : long.MaxValue);
        }
    }

    /// <summary>
    /// Returns the memory use in bytes, and writes it to the test's output. Before measuring, lets the game run for a while, so that it can free what
    /// it no longer needs.
    /// </summary>
    private long Weigh(string moment)
    {
        PlayedGame.Step(90);
        var memory = GC.GetTotalMemory(forceFullCollection: true);
        output.WriteLine($"{moment}: {memory >> 10} KB in objects, {MemoryStrategy.NativeUsedMemory} MB in the process");
        return memory;
    }

    private void VisitCampAndCity()
    {
        var places = PlayedGame.Find<PlaceButtons>(PAGE_MAIN);
        game.Until(() =>
        {
            // Messages about the siege may be shown first. Close them.
            if (IsUp(PAGE_BAG_USE_ITEM) || IsUp(PAGE_MESSAGEBOX))
                PlayedGame.Escape();
            else
                Tap(places.NewCampBtn);
            game.Settle();
            return IsUp(PAGE_CAMP);
        });
        Keep("round-camp");
        Tap(places.CampButton);
        game.Until(() => places.CampButton.Disabled && CityController.Instance is { IsMoving: false });
        game.Settle();
        Keep("round-city");
        Tap(places.NewWorldBtn);
        game.Until(() => places.NewWorldBtn.Disabled);
        game.Settle();
    }

    private void Fight()
    {
        MenuHelper.ShowBattleUI((long)Look(static ruler => ruler.Get<Battles>().Open(BattleSource.Biography, 0, Rabble).Id));
        Tap(game.Await<Pages.Battle.BattleInfoUI>(PAGE_BATTLE_INFO).StartButton);
        Tap(game.Await<Pages.Battle.PvpFormationSettingUI>(PAGE_PVP_FORMATION_SETTING).StartButton);
        Charge();
        game.Await(PAGE_BATTLE_WIN_UI);
        Keep("round-battle");
        PlayedGame.Tap(0, -460);
        game.UntilMainScreen();
    }

    private void BesiegeCity()
    {
        StageWar();
        SiegeEntry.Enter(WarId);
        AwaitField();
        Tick(5);
        Keep("round-siege");
        SiegeEntry.Leave();
        game.Until(static () => WorldWarSceneController.Instance == null && !LevelLoader.IsLoadingLevel);
        game.UntilMainScreen();
        Keep("round-world");
        game.World.Arrange(realm => realm.Get<LocalServer.Sieges.Siege>(WarId).Field!.Victor = LocalServer.Sieges.Side.Defender);
        Pass(TimeSpan.FromMinutes(1));
    }
}
