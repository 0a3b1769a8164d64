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

/// <summary>The sample ruler in a war of his country, and the ways in which he touches its field. The battle server moves on by <see cref="Tick"/>.</summary>
public abstract class SiegeJourney : WorldJourney
{
    protected const uint OwnCountry = 5;

    /// <summary>The maps, by the kind of war that is fought on them.</summary>
    protected const uint Plain = 1, River = 2, Pass3 = 3;

    protected ulong WarId { get; private set; }

    protected static WorldWarSceneController Controller => WorldWarSceneController.Instance!;

    protected static LocalWorldWarSceneData War => WorldData.Instance.WorldWarScene;

    /// <summary>His force of the first team that was sent.</summary>
    protected static WorldWarSceneMyForce Own => War.MyForces.Values.MinBy(static force => force.LegionIdOrTeamPos)!;

    protected static WorldWarSceneBlock Block(int id) => WorldWarScenePath.Instance!.GetBlockById(id)!;

    /// <summary>Where a block is seen.</summary>
    protected static Vector2 PlaceOf(int block) => Controller.CameraController.MainCamera.ToInterface(Block(block).Position).AsVector2();

    /// <summary>A war has begun, and so many of his teams have arrived. No duel holds it up unless that is asked for.</summary>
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

    /// <summary>The client's clock has not seen the time that has passed on the servers.</summary>
    protected void SetClock() => Game.Core.Timer.setServerTime((int)Look(static ruler => ruler.Realm.Now));

    protected void EnterSiege()
    {
        SetClock();
        EnterFromWarPage();
    }

    /// <summary>Through the drawer of wars and the war's page, when the notices have been read.</summary>
    protected void EnterFromWarPage()
    {
        PutNewsAway();
        if (!IsUp(PAGE_WORLD_WAR))
            Tap(PlayedGame.Find<WorldWarReportUI>(PAGE_WORLD_WAR_REPORT).WorldWarButton);
        Tap(game.Await<WorldWarUI>(PAGE_WORLD_WAR).EnterBtn);
        AwaitField();
    }

    /// <summary>Notices and awards, as many as there are. The next may stand in the place of the last.</summary>
    protected void PutNewsAway()
    {
        while (IsUp(PAGE_MESSAGEBOX) || IsUp(PAGE_BAG_USE_ITEM))
        {
            PlayedGame.Escape();
            game.Settle();
        }
    }

    /// <summary>By the button over the field.</summary>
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

    /// <summary>Sets a scene on the battle server. The client hears of it with the next tick.</summary>
    private protected void OnField(Action<Field> change) => game.World.Arrange(realm => change(realm.Get<LocalServer.Sieges.Siege>(WarId).Field!));

    /// <summary>The forces of the computers leave the field.</summary>
    protected void ClearField() => OnField(static field => field.Agents.FindAll(static agent => agent.Duty != Duty.Led).ForEach(field.Withdraw));

    /// <summary>Lets seconds pass on the battle server, each with its status.</summary>
    protected void Tick(int seconds = 1)
    {
        for (var second = 0; second < seconds; second++)
            Pass(TimeSpan.FromSeconds(1));
    }

    /// <summary>Taps a block, after a look at it if it lies near the edge of the screen, and waits for the camera.</summary>
    protected void TapBlock(int id)
    {
        if (Vector2.Abs(PlaceOf(id)) is { X: > 480 } or { Y: > 260 })
            Controller.CameraController.FocusOnPosition(Block(id).Position);
        PlayedGame.Step();
        PlayedGame.Tap(PlaceOf(id).X, PlaceOf(id).Y);
        game.Until(static () => !Controller.CameraController.IsTweening);
        game.Settle();
    }

    /// <summary>At first the countries have only the lords for neighbours, and no right to attack a large city.</summary>
    private void BringEnemyNear() => game.World.Arrange(static realm =>
    {
        const uint lords = 4;
        foreach (var city in realm.Land.Cities)
        {
            city.Force = city.Force == lords ? Enemy : city.Force;
            city.Level = 1;
        }
    });
}
