using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Sieges;
using Hufu.LocalServer.Sieges;
using Hufu.Pages.Siege;
using Hufu.SiegeField;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Sieges;

/// <summary>Base of tests in which the player commands troops in a siege. Other troops are removed from the field.</summary>
public abstract class CommandJourney : SiegeJourney
{
    protected const string Hud = PAGE_WORLD_WAR_SCENE;
    protected const string Orders = PAGE_WORLD_WAR_BLOCK_OPERATION;

    /// <summary>Id of a free block in the middle of the field.</summary>
    protected const int Middle = 189;

    private const int Never = 100_000;

    protected static WorldWarSceneUI Screen => PlayedGame.Find<WorldWarSceneUI>(Hud);

    protected static WorldWarSceneUIAgent Panel => Screen.GetAgent(Own.UID)!;

    /// <summary>Enters a siege in which only the player's teams are on the field, each on one of the given blocks.</summary>
    protected void Deploy(params int[] blocks)
    {
        StageWar(teams: blocks.Length);
        ClearField();
        foreach (var (team, block) in blocks.Index())
            Put(team, block);
        EnterSiege();
    }

    private protected void Change(Action<Agent> change)
    {
        OnField(field => change(field.Agents.Single(static agent => agent is { Duty: Duty.Led, Team: 0 })));
        Tick();
    }

    protected void Put(int team, int block) => OnField(field =>
    {
        var agent = field.Agents.Single(agent => agent.Duty == Duty.Led && agent.Team == team);
        field.Withdraw(agent);
        agent.Block = block;
        field.Enlist(agent);
    });

    /// <summary>Adds a defender who never moves. Also makes sure that no troop on the field attacks without an order.</summary>
    protected void PutEnemy(int block, int soldiers, int streak = 0)
    {
        OnField(field =>
        {
            var lord = field.Fighters.FindIndex(static fighter => fighter.Side == Side.Defender);
            var hero = field.Agents[0].Hero + 1;
            field.Enlist(new Agent
            {
                Lord = lord, Side = Side.Defender, Duty = Duty.Guard, Kind = SoldierType.SOLDIER_INFANTRY, Hero = hero, Block = block,
                Soldiers = soldiers, FullStrength = field.Par, Streak = streak, NextStep = Never,
            });
            field.Agents.ForEach(static agent => agent.NextBlow = Never);
        });
        Tick();
    }

    protected WorldWarSceneBlockOperationUI Select(WorldWarSceneMyForce? force = null)
    {
        Tap(Screen.GetAgent((force ?? Own).UID)!);
        return AwaitOrders();
    }

    protected WorldWarSceneBlockOperationUI AwaitOrders()
    {
        var page = game.Await<WorldWarSceneBlockOperationUI>(Orders);
        PlayedGame.Step(10);
        return page;
    }

    protected void TickUntil(Func<bool> isSo, int mostSeconds = 200)
    {
        for (var second = 0; !isSo(); second++)
        {
            Assert.True(second < mostSeconds, "The siege went another way.");
            Tick();
        }
    }

    protected void Confirm() => Tap(game.Await<Pages.Common.MessageBoxConfirmUI>(PAGE_MESSAGEBOX_CONFIRM).YesButton);

    protected void Read(string key)
    {
        game.Await(PAGE_MESSAGEBOX);
        Assert.True(PlayedGame.Sees(Util._T(key)), key);
        Back(PAGE_MESSAGEBOX);
    }

    protected void AwaitWorld()
    {
        game.Until(static () => WorldWarSceneController.Instance == null && !LevelLoader.IsLoadingLevel);
        game.UntilMainScreen();
    }
}
