using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>
/// A tutorial step on the battlefield. It can pause the fight while it explains something. When the battle is decided, the whole lesson ends.
/// </summary>
/// <remarks>The player's progress in the tutorial doesn't change during the battle. It changes when the player is back in the world.</remarks>
public abstract class BattleLesson : LessonStep
{
    protected const string FormationPage = PAGE_BATTLE_FORMATION_UI;
    protected const string RoutePage = PAGE_BATTLE_ROUTE_UI;
    protected const string FightPage = PAGE_BATTLE_GAME_UI;

    protected static GamePlay Battle => GamePlay.Instance!;

    /// <summary>The card of the player's first hero.</summary>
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

    /// <summary>Ends the whole lesson, not only this step.</summary>
    protected void Leave() => IsBroken = true;
}
