using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>
/// A step that teaches on the battlefield. It can hold the fight while it speaks. As soon as the battle is decided the lesson is over, wherever it
/// stands. Its page never completes a row: the one that led into the battle goes on when the player is back in the world.
/// </summary>
public abstract class BattleLesson : LessonStep
{
    protected const string FormationPage = PAGE_BATTLE_FORMATION_UI;
    protected const string RoutePage = PAGE_BATTLE_ROUTE_UI;
    protected const string FightPage = PAGE_BATTLE_GAME_UI;

    protected static GamePlay Battle => GamePlay.Instance!;

    /// <summary>The card of the first own hero.</summary>
    protected static BattleUISkillHero? FirstCard => TutorialSystem.Instance.GetData(FightPage, DATA_BATTLE_UI_GAME_HERO_SKILL_TEMP).Alive()?.Get<BattleUISkillHero>();

    public override void Hide()
    {
        base.Hide();
        Mark(null);
        EndStroke();
        if (IsStrayed)
            GoOn();
    }

    protected override void OnUpdate()
    {
        if (GamePlay.Instance is { IsDecided: false })
            base.OnUpdate();
        else
            Leave();
    }

    protected static void Hold() => Battle.CurrentState = GameState.GAME_STATE_ROUTE;

    protected static void GoOn()
    {
        if (GamePlay.Instance is { } battle)
            battle.CurrentState = battle.Fight.IsGameStart ? GameState.GAME_STATE_GAME : GameState.GAME_STATE_FORMATION;
    }

    /// <summary>Ends the whole lesson.</summary>
    protected void Leave() => IsBroken = true;
}
