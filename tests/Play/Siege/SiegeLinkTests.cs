/*
 * Checks how the client takes status updates and how it recovers when the battle server is lost.
 * Statuses are handed to it directly, or the link is cut or silenced, and the test then expects
 * the player back in the world. Each recovery ends by entering the same siege again, which shows
 * that nothing from the lost connection blocks a new one.
 */
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.World;
using Hufu.Pages.Siege;
using Hufu.Play.Tests.Duel;
using Hufu.SiegeField;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Sieges;

/// <summary>Tests the connection to the battle server: the order of the status updates, and reconnecting.</summary>
public sealed class SiegeLinkTests : CommandJourney
{
    [Fact]
    public void A_siege_handles_one_status_in_each_frame_and_ignores_those_of_other_wars()
    {
        Deploy(Middle);
        // The status in the middle belongs to another war. MyKill must go from 1 to 3, so the 2 is
        // dropped without using up a frame.
        foreach (var (war, kills) in (ReadOnlySpan<(ulong, uint)>)[(WarId, 1), (WarId + 1, 2), (WarId, 3)])
            SiegePreview.Tell(new() { WorldWarId = war, MyKill = kills });
        var soldiers = War.Force1Soldiers;
        PlayedGame.Step();
        Assert.Equal(1, War.MyKill);
        PlayedGame.Step();
        // The statuses carried nothing but kills, so the soldiers and the troop's place must be
        // unchanged.
        Assert.Equal((3, soldiers, Middle), (War.MyKill, War.Force1Soldiers, Own.CurrentBlock));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_broken_link_he_is_in_the_world_and_can_enter_again(bool isInDuel)
    {
        StageWar(duels: isInDuel);
        EnterSiege();
        if (isInDuel)
        {
            // The duel can be entered once its countdown has reached 0.
            TickUntil(static () => WorldData.Instance.WorldWarSceneVS.Ack.VsTime == 0);
            Tap(game.Await<WorldWarSceneVSHint>(PAGE_WORLD_WAR_SCENE_VS_HINT).EnterButton);
            game.AwaitCharge();
        }

        game.LoseLink();
        AwaitWorld();
        // A duel may change the game's speed and mark the player as fighting, so both must be
        // reset too.
        Assert.Equal((false, false, false, 1), (NetRestoreManager.KeepsLevel, NetRestoreManager.NeedsBattleServer, Player.IsInVS, Engine.Time.Scale));
        EnterSiege();
        Assert.Single(Controller.MyForces);
    }

    [Fact]
    public void A_battle_server_that_falls_silent_while_the_field_loads_is_given_up()
    {
        const MessageId Question = MessageId.ReqAllWorldWarStatus;
        StageWar();
        PutNewsAway();
        // The server stops answering this one request, so loading can't finish. The silence is
        // lifted before the second attempt.
        game.World.Interference.Silence(Question);
        Game.Sieges.SiegeEntry.Enter(WarId);
        game.See(Util._T("LOC_ERROR_CODE_BattleSvrNoFound"));
        AwaitWorld();
        Assert.False(NetRestoreManager.NeedsBattleServer);
        game.World.Interference.Silence(Question, isSilent: false);
        EnterSiege();
        Assert.Single(Controller.MyForces);
    }
}
