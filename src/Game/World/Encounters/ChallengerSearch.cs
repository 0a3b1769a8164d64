using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>Finds the heroes on the roads who challenge the player.</summary>
public static class ChallengerSearch
{
    extension(Util)
    {
        /// <summary>
        /// Moves the camera to the challenger nearest to the camp and opens their page. If there is no challenger, tells the player why and returns
        /// false.
        /// </summary>
        public static bool GoToHeroChallenge()
        {
            if (FindHeroChallenge() is not { } figure)
                return false;
            Util.MoveToTargetPosition(figure.Node.Position, figure.OnClick);
            return true;
        }

        /// <summary>Returns the challenger nearest to the camp. If there is no challenger, tells the player why and returns null.</summary>
        public static WorldMonster? FindHeroChallenge()
        {
            var challenges = Player.HeroChallengeData.HeroChallengeEvents;
            var nearest = challenges.Values.MinBy(static challenge => Util.GetCityPathDistance(challenge.Path, challenge.Percent));
            if (WorldMonsterManager.Instance?.GetWorldMonster(WorldMonster.MonsterType.HERO_CHALLENGE, nearest?.Id ?? 0) is { } figure)
                return figure;
            Tip.Say(WhyNobodyCame());
            return null;
        }
    }

    private static string WhyNobodyCame()
    {
        var troops = HeroChallengeTroopsTable.Instance;
        if (Player.PlayerLevel < troops.FindMinimumLevel())
            return "LOC_UI_FULI_HERO_COLLECT_TIP_3";
        return Player.RankId < troops.FindMinimumRank() ? "LOC_UI_FULI_HERO_COLLECT_TIP_4" : "LOC_UI_FULI_HERO_COLLECT_TIP_2";
    }
}
