/*
 * Plays the tutorial's battle rows in a running game and then checks the player's data and the
 * open pages. BeginAt starts at a row and returns a player who acts on what the tutorial shows;
 * Until runs him up to a condition, UntilDone up to the end of a row. Before is called ahead of
 * each of his actions. Two tests call Start and Enter for the same account in the middle of a
 * battle and let the same player go on, which stands for a program that was closed and opened
 * again.
 */
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Quests;
using Hufu.Pages.Battle;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>
/// Tests the battles in the tutorial. The tutorial must continue after a battle, and start the battle again if the player has left it.
/// </summary>
public sealed class BattleRowTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_first_battle_is_fought_and_a_program_that_ends_in_it_leads_there_again()
    {
        var player = game.BeginAt(8);
        var steps = 0;
        player.Before = _ => PlayedGame.Keep($"guide-08-{++steps:00}");
        player.Until(static () => MenuManager.Instance.isPageShowed("TutorialBattle"));
        // The lesson's page is open only inside the battle, so the restart is certain to interrupt
        // the fight.
        game.Start(GuidedPlayer.Account);
        game.Enter();
        player.UntilDone(8);
        // Row 8 must be recorded as done and the battle's own row must be back at 0.
        Assert.Equal((8, 0), (PlayerData.Instance.TutorialId, PlayerData.Instance.TutorialIdOfBattle));
        Assert.Contains(PlayerData.Instance.Quest, static quest => quest.CanSubmit());
    }

    /// <summary>The quest counts as done even if the player loses the tutorial's battle, so the tutorial's text must fit both results.</summary>
    [Fact]
    public void After_a_lost_battle_the_tutorial_doesn_t_praise_the_player()
    {
        var player = game.BeginAt(8);
        // The enemies must be raised before the player goes into battle, because their level
        // decides that he loses. Quests without a battle are filtered out, since their Battle is
        // null.
        game.World.Arrange(GuidedPlayer.Account, static ruler =>
        {
            foreach (var hunt in ruler.Get<QuestLog>().Quests.Where(static quest => quest.Data.Battle != null))
                ruler.Get<Battles>().Find(hunt.Data.Battle.BattleId)!.Enemies.ForEach(static enemy => enemy.Level = 100);
        });
        player.Until(static () => MenuManager.Instance.isPageShowed(PAGE_BATTLE_LOSE_UI));
        player.UntilDone(8);
        Assert.Contains(PlayerData.Instance.Quest, static quest => quest.CanSubmit());
        var heard = new HashSet<string>();
        // The condition also serves as a probe: each time it is evaluated, it adds the dialog
        // texts visible at that moment. The set drops the repeats. It ends once row 9, the one
        // after the battle, is done.
        player.Until(() =>
        {
            heard.UnionWith(MenuManager.Instance.ShowPanels.OfType<TutorialControllerBase>().Select(static lesson => lesson.DialogObject)
                .Where(static box => box is { Node.ActiveInTree: true }).Select(static box => box.Dialog.Text));
            return TutorialSystem.Instance.LastId >= 9;
        });
        // Without this line, the next check would also pass if no text had been collected at all.
        Assert.NotEmpty(heard);
        Assert.DoesNotContain(heard, static line => line.Contains("Victory", StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>When the player hands in a quest during the tutorial, the page with the award must open.</summary>
    [Theory]
    [InlineData(9)]
    [InlineData(15)]
    public void Handing_in_a_quest_during_the_tutorial_shows_its_award(uint row)
    {
        var player = game.BeginAt(row);
        player.Until(static () => MenuManager.Instance.getPageState(PAGE_BAG_USE_ITEM) == MenuPanel.Status.SHOW);
        PlayedGame.Keep($"guide-award-{row}");
        player.UntilDone((int)row);
    }

    [Fact]
    public void The_second_battle_takes_the_new_hero_along_and_explains_their_soldiers()
    {
        var player = game.BeginAt(13);
        var steps = 0;
        player.Before = _ => PlayedGame.Keep($"guide-13-{++steps:00}");
        List<CounterCard> cards = [];
        // Collecting stops with the first evaluation that finds a card, so no card gets into the
        // list twice.
        player.Until(() =>
        {
            if (MenuManager.Instance.isPageShowed("TutorialBattleSoldierType"))
                PlayedGame.Find<TutorialControllerBase>("TutorialBattleSoldierType").Node.CollectInChildren(cards);
            return cards.Count > 0;
        });
        PlayedGame.Step();
        // The comparison is by order: one card for each of the player's legions, in the order of
        // the legions.
        var soldiers = GamePlay.Instance!.Fight.Legions.MyLegions.Select(static legion => Const.GetSoldierTypeName(legion.SoldiersOfLegion));
        Assert.Equal(soldiers, cards.Select(static card => card.Sign.SpriteName));
        player.UntilDone(14);
        // Empty places in the formation are null and must not be counted.
        Assert.Equal(2, PlayerData.Instance.FormationSetting.Cast<object?>().Count(static hero => hero != null));
    }

    [Fact]
    public void Whoever_leaves_the_second_battle_is_led_back_into_it()
    {
        var player = game.BeginAt(13);
        player.Until(static () => MenuManager.Instance.isPageShowed("TutorialBattleSoldierType"));
        game.Start(GuidedPlayer.Account);
        game.Enter();
        // The battle belongs to row 14, while the test began at 13. Waiting for row 14 first shows
        // that the tutorial itself leads back into the fight.
        player.Until(static () => TutorialSystem.Instance.CurrentId == 14);
        player.Until(static () => MenuManager.Instance.isPageShowed("TutorialBattleSoldierType"));
        player.UntilDone(14);
        Assert.Contains(PlayerData.Instance.Quest, static quest => quest.CanSubmit());
    }
}
