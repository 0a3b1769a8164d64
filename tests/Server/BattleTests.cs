/*
 * Takes battles through their whole life: Open creates one directly in the ruler's Battles,
 * ReqBattleStart begins it, and ReqBattleEnd reports how it ended. Skip sends a report that ends
 * an opened battle without a start. The tests compare copies of the ruler's record from before and
 * after, so a second payment would show up as a difference. The client and the world come from
 * RulerTest.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Battle;
using NetMsg;
using Shareproto;

namespace Hufu.Server.Tests;

/// <summary>Tests the ends of battles: each award is given only once, and invalid reports from the client do no harm.</summary>
public sealed class BattleTests : RulerTest
{
    private const int Rabble = 2;
    private const int Champions = 26;
    /// <summary>
    /// The stamina that a victory over the Rabble team costs, whether it is fought or skipped.
    /// </summary>
    private const uint RabbleProvisions = 80;

    /// <summary>
    /// Clones the record, because the live one goes on changing and a comparison of two moments
    /// would then compare it with itself.
    /// </summary>
    private NetMsg.PlayerData Record => test.World.Look(SampleNames.Ruler, static player => player.Record.Clone());

    [Fact]
    public void A_victory_is_paid_once_however_often_it_is_reported()
    {
        var id = Open(Rabble);
        var before = Record;
        var report = new ReqBattleEnd { BattleId = id, Victory = true };
        Assert.Equal(ErrorCode.BattleNotFound, game.Ask(MessageId.ReqBattleEnd, report).Error);

        game.Ask<BattleStartAck>(MessageId.ReqBattleStart, new ReqBattleStart { BattleId = id });
        game.Pushes.Clear();
        game.Ask<BattleEndAck>(MessageId.ReqBattleEnd, report);
        var award = game.Pushed<GiveAward>(MessageId.GiveAward).Award;
        var paid = Record;
        // The award must be the last message pushed, after the other changes that the victory
        // causes.
        Assert.Equal(MessageId.GiveAward, game.Pushes[^1].Type);
        Assert.Contains(award.Items, static item => item.HeroIds.Count == 5);
        Assert.Equal(before.Stamina - RabbleProvisions, paid.Stamina);

        game.Pushes.Clear();
        // The repeated report is answered with the same award, but the record stays as it was
        // after the first. The finished battle can't be started again either.
        Assert.True(game.Ask<BattleEndAck>(MessageId.ReqBattleEnd, report).Victory);
        Assert.Equal((award, paid), (game.Pushed<GiveAward>(MessageId.GiveAward).Award, Record));
        Assert.Equal(ErrorCode.BattleNotFound, game.Ask(MessageId.ReqBattleStart, new ReqBattleStart { BattleId = id }).Error);
    }

    [Fact]
    public void Losses_stay_within_bounds_and_an_abandoned_battle_blocks_nothing()
    {
        // The two battles have different subjects. The first is started but never reported, and
        // starting the second must still work.
        var left = Open(Champions, subject: 1);
        var id = Open(Rabble, subject: 2);
        game.Ask<BattleStartAck>(MessageId.ReqBattleStart, new ReqBattleStart { BattleId = left });
        game.Ask<BattleStartAck>(MessageId.ReqBattleStart, new ReqBattleStart { BattleId = id });
        game.Ask<BattleEndAck>(MessageId.ReqBattleEnd, new ReqBattleEnd
        {
            BattleId = id,
            Enemys = { new BattleEnemy { HeroHp = 0.25f, SoldierHp = 7 }, new BattleEnemy { HeroHp = float.NaN, SoldierHp = -1 } },
        });
        var enemies = game.Ask<BattleAck>(MessageId.ReqBattle, new ReqBattle { BattleId = id }).Enemys;
        // The reported values are brought into the range from 0 to 1: 0.25 stays, 7 becomes 1, and
        // NaN and -1 become 0. The report names no enemies, so its values are matched by position:
        // the first belongs to enemy 2, the second to enemy 1.
        Assert.Equal([(2u, 0.25f, 1f), (1u, 0f, 0f)], enemies.Select(static enemy => (enemy.Id, enemy.HeroHp, enemy.SoldierHp)));
        // Starting the second battle has ended the first, so a late victory in it is refused.
        Assert.Equal(ErrorCode.BattleNotFound, game.Ask(MessageId.ReqBattleEnd, new ReqBattleEnd { BattleId = left, Victory = true }).Error);
    }

    [Fact]
    public void Skipping_a_battle_needs_enough_level_and_power_and_pays_once()
    {
        Assert.Equal(ErrorCode.SkilpBattleFightValInvalid, Skip(Open(Champions)));
        var id = Open(Rabble);
        var before = Record;
        // Level 7 is just too low and level 8 just enough. The Rabble are weak enough for the
        // ruler, so here only the level can refuse the skip.
        test.World.Arrange(SampleNames.Ruler, static player => player.Record.Level = 7);
        Assert.Equal(ErrorCode.SkilpBattleLevelInvalid, Skip(id));
        test.World.Arrange(SampleNames.Ruler, static player => player.Record.Level = 8);
        Assert.Equal(ErrorCode.NoError, Skip(id));
        var paid = Record;
        // The second skip also answers NoError, so only the unchanged record proves that it
        // neither pays nor costs anything more.
        Assert.Equal(ErrorCode.NoError, Skip(id));
        Assert.Equal((before.Stamina - RabbleProvisions, paid), (paid.Stamina, Record));
    }

    private ulong Open(int team, ulong subject = 0) =>
        test.World.Look(SampleNames.Ruler, player => player.Get<Battles>().Open(BattleSource.Biography, subject, team).Id);

    private ErrorCode Skip(ulong id) => game.Ask(MessageId.ReqBattleEnd, new ReqBattleEnd { BattleId = id, Victory = true, IsSkip = true }).Error;
}
