using System.Numerics;
using Hufu.Game.Levels;
using Hufu.Game.Sieges;
using Hufu.Game.World;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.World;
using Hufu.Pages.Wars;
using Hufu.Play.Tests.World;
using Hufu.SiegeField;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Sieges;

/// <summary>Base class of the tests about sieges. The tests play as the sample ruler, an advanced player with prepared data.</summary>
public abstract class SiegeJourney : WorldJourney
{
    protected const uint OwnCountry = 5;

    /// <summary>Ids of the sieges' maps. Each kind of war has its own map.</summary>
    protected const uint Plain = 1, River = 2, Pass3 = 3;

    protected ulong WarId { get; private set; }

    protected static WorldWarSceneController Controller => WorldWarSceneController.Instance!;

    protected static LocalWorldWarSceneData War => WorldData.Instance.WorldWarScene;

    /// <summary>The player's troop with the lowest team number.</summary>
    protected static WorldWarSceneMyForce Own => War.MyForces.Values.MinBy(static force => force.LegionIdOrTeamPos)!;

    protected static WorldWarSceneBlock Block(int id) => WorldWarScenePath.Instance!.GetBlockById(id)!;

    /// <summary>Returns the screen position of a block.</summary>
    protected static Vector2 PlaceOf(int block) => Controller.CameraController.MainCamera.ToInterface(Block(block).Position).AsVector2();

    /// <summary>Starts a war and waits until the player's teams have arrived there.</summary>
    /// <param name="type">Map of the war.</param>
    /// <param name="teams">Number of teams to send.</param>
    /// <param name="attacks">True if the player's country attacks, false if it defends.</param>
    /// <param name="duels">Whether the siege starts with duels.</param>
    protected void StageWar(uint type = Plain, int teams = 1, bool attacks = true, bool duels = false)
    {
        if (!attacks)
            BringEnemyNear();
        WarId = (attacks ? game.World.DeclareWar(OwnCountry, type: type) : game.World.DeclareWar(Enemy, OwnCountry, type)).Id;
        var seconds = Wars.SecondsToPrepare;
        Arrange(ruler =>
        {
            for (var team = 0; team < teams; team++)
            {
                ruler.Get<Marches>().Send(team, RunTargetType.RunToWorldWar, WarId);
                seconds = Math.Max(seconds, ruler.Realm.Left(ruler.Get<Marches>()[team]!.Arrival));
            }
        });
        Pass(TimeSpan.FromSeconds(seconds));
        game.World.Arrange(realm => realm.Get<LocalServer.Sieges.Siege>(WarId).IsHeld &= duels);
    }

    /// <summary>Sets the client's clock to the servers' time, because the test has advanced only the servers.</summary>
    protected void SetClock() => Game.Core.Timer.setServerTime((int)Look(static ruler => ruler.Realm.Now));

    protected void EnterSiege()
    {
        SetClock();
        EnterFromWarPage();
    }

    /// <summary>Closes all notices and enters the siege from the war's page.</summary>
    protected void EnterFromWarPage()
    {
        PutNewsAway();
        if (!IsUp(PAGE_WORLD_WAR))
            Tap(PlayedGame.Find<WorldWarReportUI>(PAGE_WORLD_WAR_REPORT).WorldWarButton);
        Tap(game.Await<WorldWarUI>(PAGE_WORLD_WAR).EnterBtn);
        AwaitField();
    }

    /// <summary>Closes all notices and awards. Closing one may open the next.</summary>
    protected void PutNewsAway()
    {
        while (IsUp(PAGE_MESSAGEBOX) || IsUp(PAGE_BAG_USE_ITEM))
        {
            PlayedGame.Escape();
            game.Settle();
        }
    }

    /// <summary>Taps the button that leaves the siege, and confirms the question that follows.</summary>
    protected void LeaveSiege()
    {
        game.Tap("LeaveBtn");
        AgreeToLeave();
    }

    protected void AgreeToLeave()
    {
        var question = game.Await<Pages.Common.MessageBoxConfirmUI>(PAGE_MESSAGEBOX_CONFIRM);
        Keep("siege-leave");
        Tap(question.YesButton);
        game.Until(static () => WorldWarSceneController.Instance == null && !LevelLoader.IsLoadingLevel);
        game.UntilMainScreen();
    }

    protected void AwaitField()
    {
        game.Until(static () => WorldWarSceneController.Instance is { IsLoadingDone: true } && !LevelLoader.IsLoadingLevel);
        game.Settle();
    }

    /// <summary>
    /// Changes the state of the siege's battlefield on the battle server. The client receives the change with the next status update.
    /// </summary>
    private protected void OnField(Action<Field> change) => game.World.Arrange(realm => change(realm.Get<LocalServer.Sieges.Siege>(WarId).Field!));

    /// <summary>Removes all troops of computer players from the field.</summary>
    protected void ClearField() => OnField(static field => field.Agents.FindAll(static agent => agent.Duty != Duty.Led).ForEach(field.Withdraw));

    /// <summary>Advances the battle server by the given number of seconds. The server sends a status update after each second.</summary>
    protected void Tick(int seconds = 1)
    {
        for (var second = 0; second < seconds; second++)
            Pass(TimeSpan.FromSeconds(1));
    }

    /// <summary>Taps a block and waits for the camera. If the block is near the edge of the screen, the camera moves there first.</summary>
    protected void TapBlock(int id)
    {
        if (Vector2.Abs(PlaceOf(id)) is { X: > 480 } or { Y: > 260 })
            Controller.CameraController.FocusOnPosition(Block(id).Position);
        PlayedGame.Step();
        PlayedGame.Tap(PlaceOf(id).X, PlaceOf(id).Y);
        game.Until(static () => !Controller.CameraController.IsTweening);
        game.Settle();
    }

    /// <summary>Makes the enemy's country a neighbour of the player's, because countries can only attack their neighbours.</summary>
    private void BringEnemyNear() => game.World.Arrange(static realm =>
    {
        const uint lords = 4;
        foreach (var city in realm.Land.Cities)
        {
            city.Force = city.Force == lords ? Enemy : city.Force;

            // Larger cities can't be attacked yet.
            city.Level = 1;
        }
    });
}
