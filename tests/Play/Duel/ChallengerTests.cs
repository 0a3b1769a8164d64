/*
 * Plays the roadside heroes' challenges through the client's pages against the local server.
 * Accept finds the one hero of a kind, taps him on the map, goes through his notice and his
 * dialog, and returns his event data. The test then fights, answers or turns away. Collect reads
 * the hero's verdict, takes the award and checks that his figure is gone. Changes to the ruler's
 * heroes or enemies come before Accept, so that the challenge already starts with them.
 */
using Hufu.Engine;
using Hufu.Game.State;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.World;
using Hufu.Pages.Battle;
using Hufu.Pages.Duel;
using Hufu.Pages.World;
using Hufu.Tables;
using static Hufu.Game.World.WorldMonster;
using static Hufu.Play.Tests.Duel.PlayedDuel;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Duel;

/// <summary>
/// Tests the heroes beside the roads who challenge the player. There are three kinds of challenge, and the player wins and loses each of them.
/// </summary>
public sealed class ChallengerTests : DuelJourney
{
    private const string Meeting = PAGE_WORLD_HERO_CHALLENGE_DIALOG;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_challenger_is_fought_once_and_leaves(bool wins)
    {
        // One flag decides the hero's strength, his orders and the expected talk, so that the
        // outcome and the expectation stay in step.
        if (wins)
            MakeMighty();
        var hero = Accept(Challengers.Duel);
        Assert.True(game.Await<VSChooseHeroUI>(Chooser).HeroChallengeBg.Active);
        // Kept before the duel because the check afterwards asks for the very same camera object,
        // not just for some main camera.
        var world = Camera.Main;
        game.FightDuel(attacks: wins);
        Assert.Same(world, Camera.Main);
        TakeAward();
        Collect(hero, wins);
    }

    [Fact]
    public void The_prize_of_a_challenger_s_duel_is_paid_although_the_connection_broke()
    {
        MakeMighty();
        var hero = Accept(Challengers.Duel);
        game.PickChampion();
        game.RideOut();
        // The orders for all rounds are given before the link breaks, so the rest of the duel
        // needs no input from the player.
        Plan([.. Enumerable.Repeat(VSInputType.ATTACK, VSController2.MaxRound)]);
        game.LoseLink();
        game.LeaveDuel(game.AwaitResult().ReturnButton);
        TakeAward();
        Collect(hero, isWon: true);
    }

    [Fact]
    public void A_challenger_is_still_there_when_the_player_comes_back_from_his_field_battle()
    {
        const int Rabble = 2;
        Arrange(static ruler =>
        {
            // The hero's event holds only the id of his battle, so the enemies are reached through
            // it. They are replaced in place: without Clear, the mustered teams would join the old
            // ones.
            var enemies = ruler.Get<Battles>().Find(ruler.Get<Challengers>().All.Single(static hero => hero.Type == Challengers.Battle).Battleid)!.Enemies;
            enemies.Clear();
            enemies.AddRange(EnemyTeams.Muster(ruler.Realm, Rabble));
        });
        var hero = Accept(Challengers.Battle);
        Tap(game.Await<BattleInfoUI>(PAGE_BATTLE_INFO).StartButton);
        Tap(game.Await<PvpFormationSettingUI>(PAGE_PVP_FORMATION_SETTING).StartButton);
        Charge();
        game.Await(PAGE_BATTLE_WIN_UI);
        PlayedGame.Tap(0, -460);
        game.UntilMainScreen();
        Collect(hero, isWon: true);
    }

    [Fact]
    public void A_wrong_answer_brings_only_a_small_gift()
    {
        var hero = Accept(Challengers.Question);
        // Picks a wrong answer: 2 if the right one is 1, otherwise 1.
        Answer(NewAdvQuestionsTable.Instance.find(row => row.ID == hero.QaId)!.Answer == 1 ? 2 : 1);
        Collect(hero, isWon: false);
    }

    [Fact]
    public void Who_turns_away_after_the_challenge_takes_his_prize_along_and_the_hero_leaves()
    {
        var hero = Accept(Challengers.Question);
        // The reverse of the choice above: it hits the right answer as long as that is 1 or 2.
        Answer(NewAdvQuestionsTable.Instance.find(row => row.ID == hero.QaId)!.Answer == 1 ? 1 : 2);
        game.Await(Meeting);
        var coins = Player.NormalMoney;
        Tap(PlayedGame.Find<HeroChallengeDialogUI>(Meeting).CloseButton);
        TakeAward();
        Assert.True(Player.NormalMoney > coins);
        Assert.Null(Figure(MonsterType.HERO_CHALLENGE, hero.Id));
    }

    [Fact]
    public void Challengers_who_are_ignored_leave()
    {
        // The ids are copied before time passes, so Standing still looks for the same heroes after
        // their events may have gone.
        var heroes = Player.HeroChallengeData.HeroChallengeEvents.Keys.ToArray();
        Assert.Equal(3, Standing());
        Pass(TimeSpan.FromHours(2));
        Assert.Equal(0, Standing());

        int Standing() => heroes.Count(static id => Figure(MonsterType.HERO_CHALLENGE, id) != null);
    }

    private LocalHeroChallengeData.EventData Accept(uint kind)
    {
        var hero = Player.HeroChallengeData.HeroChallengeEvents.Values.Single(hero => hero.Type == kind);
        TapOnMap(Figure(MonsterType.HERO_CHALLENGE, hero.Id)!.Node);
        var notice = game.Await<HeroChallengeUI>(PAGE_WORLD_HERO_CHALLENGE);
        var words = notice.Card.Words.Text;
        Tap(notice.GoButton);
        var meeting = game.Await<HeroChallengeDialogUI>(Meeting);
        // The second part of the pair keeps two empty texts from passing as equal.
        Assert.Equal((words, true), (meeting.Card.Words.Text, words.Length > 0));
        Keep($"challenger-{kind}");
        Tap(meeting.AcceptButton);
        return hero;
    }

    /// <summary>Checks the hero's talk after a challenge, takes the award, and checks that the hero leaves.</summary>
    private void Collect(LocalHeroChallengeData.EventData hero, bool isWon)
    {
        var meeting = game.Await<HeroChallengeDialogUI>(Meeting);
        Read(isWon ? "LOC_WORLD_CHALLENGE_WON" : "LOC_WORLD_CHALLENGE_LOST");
        Keep($"challenger-{hero.Type}-{isWon}");
        // Read before the tap, since the award is checked as a difference: if the coins rise from
        // 1000 to 1500, the cell must have read exactly "500".
        var coins = Player.NormalMoney;
        var promised = meeting.Card.Awards.Cells[0].Num!.Text;
        Tap(meeting.CollectButton);
        TakeAward();
        Assert.Equal(promised, $"{Player.NormalMoney - coins}");
        Assert.Null(Figure(MonsterType.HERO_CHALLENGE, hero.Id));
        game.Until(static () => Player.CurrentCityId > 0);
    }
}
