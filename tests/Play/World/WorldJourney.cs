using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.World;
using Hufu.Pages.Battle;
using Hufu.Pages.Common;
using Hufu.Pages.Main;
using Hufu.Pages.World;
using Hufu.Play.Tests.Teams;

namespace Hufu.Play.Tests.World;

/// <summary>The sample ruler on the world, and the ways in which he touches it.</summary>
public abstract class WorldJourney : TeamJourney
{
    protected const string Popup = "PageCityOperation";
    protected const string Ride = "PageMoveInfo";

    /// <summary>The news of his teams' return has left the screen.</summary>
    protected WorldJourney() => PlayedGame.Step(900);

    protected static WorldPlayerNew Avatar => WorldManager.Player!;

    protected static WorldMonster? Figure(WorldMonster.MonsterType type, ulong id) => WorldMonsterManager.Instance!.GetWorldMonster(type, id);

    /// <summary>Looks at a thing and taps it where it is seen; should more lie there, the chooser is left open.</summary>
    protected void TapOnMap(Node thing)
    {
        Util.MoveToTargetPosition(thing.Position);
        PlayedGame.Step(20);
        var seen = Camera.Main!.ToInterface(thing.Position + Vector3.UnitY * 4);
        PlayedGame.Tap(seen.X, seen.Y);
        game.Settle();
    }

    protected CityOperationUI TapCity(int city)
    {
        TapOnMap(WorldManager.Instance!.GetCity(city)!.Node);
        return game.Await<CityOperationUI>(Popup);
    }

    protected WorldSearchUI OpenSearch()
    {
        Tap(PlayedGame.Find<MiniMapUI>("PageMiniMap").FindMonster);
        return game.Await<WorldSearchUI>("PageWorldSearch");
    }

    /// <summary>Taps a figure beside a road and rides there.</summary>
    protected void RideTo(WorldMonster figure)
    {
        TapOnMap(figure.Node);
        var page = game.Await<MonsterUI>("PageMonster");
        Keep("world-monster");
        Tap(page.GotoButton);
    }

    /// <summary>Taps through a talk until it is over or waits for a choice.</summary>
    protected void Listen(string? untilText = null)
    {
        game.Await("PageDialog");
        game.Until(() =>
        {
            if (untilText != null && PlayedGame.Sees(Util._T(untilText)))
                return true;
            PlayedGame.Tap(0, 0);
            return !IsUp("PageDialog");
        });
    }

    protected void Answer(int option)
    {
        Tap(game.Await<QuestionAnswerUI>("PageQuestionAnswerPanel").Answers[option - 1]);
        game.AwaitGone("PageQuestionAnswerPanel");
        game.Settle();
    }

    protected void TakeAward()
    {
        game.Await("PageBagUseItem");
        Back("PageBagUseItem");
    }

    /// <summary>From the page of the enemy through the shortest battle that there is.</summary>
    protected void WinBySkipping()
    {
        Tap(game.Await<BattleInfoUI>("PageBattleInfo").StartButton);
        Tap(game.Await<PvpFormationSettingUI>("PagePvpFormationSetting").SkipBtn);
    }
}
