using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Play.Tests.Battle;

namespace Hufu.Play.Tests.Guide;

/// <summary>
/// Tests the tutorial's lessons in battle. The player follows a lesson, and then fights on alone. In the lessons of the first battle, the player
/// draws a route and casts a skill. The lessons of the second battle only explain the types of soldiers.
/// </summary>
public sealed class BattleLessonTests : PlayedBattle
{
    [Theory]
    [InlineData(1, 8, "TutorialBattle", true)]
    [InlineData(2, 8, "TutorialBattleN1", true)]
    [InlineData(1, 14, "TutorialBattleSoldierType", false)]
    [InlineData(4, 16, "TutorialBattleSoldierTypeN1", false)]
    public void Following_the_lesson_leads_into_the_fight_and_leaves_the_rest_to_the_player(int track, int row, string lesson, bool drawsRoute)
    {
        Player.TutorialType = track;
        Meet(Rabble);
        Player.TutorialIdOfBattle = row;
        MarchOut();
        game.Await(lesson);
        var player = new FollowTheFinger(game);
        var steps = 0;
        player.Before = _ => PlayedGame.Keep($"{lesson}-{++steps:00}");
        var hasCast = false;
        Frame.End += Look;
        player.Until(() => !MenuManager.Instance.isPageShowed(lesson));
        Frame.End -= Look;
        Assert.Equal(drawsRoute, hasCast);
        game.Await(VictoryPage);
        GoHome(VictoryPage);

        // Records whether one of the player's heroes has cast a skill during the lesson. Skills that are cast after the lesson don't count.
        void Look()
        {
            if (MenuManager.Instance.isPageShowed(lesson))
                hasCast = Fight.Statistics.GetSkillCastRecords().Any(static cast => cast.Skill.Owner.Legion.Camp == Hufu.Battle.LegionCamp.LEGION_CAMP_1);
        }
    }
}
