using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.World;
using Hufu.Pages.Battle;
using Hufu.Pages.Common;
using Hufu.Pages.Main;
using Hufu.Pages.World;
using Hufu.Play.Tests.Teams;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.World;

/// <summary>Base class of the tests that use the world's map. The tests play as the sample ruler, an advanced player with prepared data.</summary>
public abstract class WorldJourney : TeamJourney
{
    protected const string Popup = PAGE_CITY_OPERATION;
    protected const string Ride = PAGE_MOVE_INFO;

    /// <summary>Waits until the messages at the start of the game have disappeared.</summary>
    protected WorldJourney() => PlayedGame.Step(900);

    protected static WorldPlayerNew Avatar => WorldManager.Player!;

    protected static WorldMonster? Figure(WorldMonster.MonsterType type, ulong id) => WorldMonsterManager.Instance!.GetWorldMonster(type, id);

    /// <summary>
    /// Moves the camera to an object on the map and taps it. Then calls <see cref="ChooseFigure"/>, because several objects may be in the same place.
    /// </summary>
    protected void TapOnMap(Node thing)
    {
        Touch();
        while (thing.Get<WorldAgent>() == null && Array.Find([PAGE_PLAYER_INFO_UI, PAGE_TEAM_INFO_UI], IsUp) is { } stranger)
        {
            // Another player or team was in front of the object, so the tap opened their page. Close that page and tap again.
            Back(stranger);
            PlayedGame.Step(90);
            Touch();
        }

        void Touch()
        {
            Util.MoveToTargetPosition(thing.Position);
            PlayedGame.Step(20);
            var seen = Camera.Main!.ToInterface(thing.Position + Vector3.UnitY * 4);
            PlayedGame.Tap(seen.X, seen.Y);
            ChooseFigure(thing);
        }
    }

    /// <summary>
    /// If the game asks which of several overlapping objects was tapped, chooses the given object. This only works for figures beside a road (<see
    /// cref="WorldMonster"/>). For other objects, the method does nothing.
    /// </summary>
    protected void ChooseFigure(Node thing)
    {
        const string Chooser = PAGE_WORLD_MULTIPEL_OPERATION;
        game.Settle();
        if (!IsUp(Chooser) || thing.Get<WorldMonster>() is not { } figure)
            return;
        var page = game.Await<MultipleOperationUI>(Chooser);
        Tap(page.Choice[((Dictionary<object, int>)page.InitialData!).OrderBy(static entry => entry.Value).ToList().FindIndex(entry => entry.Key == figure)]);
    }

    protected CityOperationUI TapCity(int city)
    {
        TapOnMap(WorldManager.Instance!.GetCity(city)!.Node);
        return game.Await<CityOperationUI>(Popup);
    }

    protected WorldSearchUI OpenSearch()
    {
        Tap(PlayedGame.Find<MiniMapUI>(PAGE_MINI_MAP).FindMonster);
        return game.Await<WorldSearchUI>(PAGE_WORLD_SEARCH);
    }

    /// <summary>Taps a figure beside a road and rides there.</summary>
    protected void RideTo(WorldMonster figure)
    {
        TapOnMap(figure.Node);
        var page = game.Await<MonsterUI>(PAGE_MONSTER);
        Keep("world-monster");
        Tap(page.GotoButton);
    }

    /// <summary>Taps through a talk until it is over, an award appears, or the given text is visible.</summary>
    protected void Listen(string? untilText = null)
    {
        game.Await(PAGE_DIALOG);
        game.Until(() =>
        {
            if (untilText != null && PlayedGame.Sees(Util._T(untilText)))
                return true;
            PlayedGame.Tap(0, 0);
            return !IsUp(PAGE_DIALOG) || IsUp(PAGE_BAG_USE_ITEM);
        });
    }

    protected void Answer(int option)
    {
        Tap(game.Await<QuestionAnswerUI>(PAGE_QUESTION_ANSWER_PANEL).Answers[option - 1]);
        game.AwaitGone(PAGE_QUESTION_ANSWER_PANEL);
        game.Settle();
    }

    protected void TakeAward() => game.TakeAward();

    /// <summary>Waits for a battle to load, skips its opening camera flight with a tap, and starts the fight.</summary>
    protected void Charge()
    {
        game.Until(static () => GamePlay.Instance?.Logic != null && !LevelLoader.IsLoadingLevel && GamePlay.Instance.Stage.Director.IsPlaying);
        PlayedGame.Tap(0, 0);
        var formation = BattleUIManager.Instance!.GetPage<BattleUIFormation>(BattleUIType.BATTLE_UI_FORMATION);
        game.Until(() => formation.IsShowed);
        game.Settle();
        Tap(formation.FastStartButton);
    }

    /// <summary>Wins the battle against the enemy whose page is open, by skipping the fight.</summary>
    protected void WinBySkipping()
    {
        Tap(game.Await<BattleInfoUI>(PAGE_BATTLE_INFO).StartButton);
        Tap(game.Await<PvpFormationSettingUI>(PAGE_PVP_FORMATION_SETTING).SkipBtn);
    }
}
