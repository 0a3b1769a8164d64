using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <summary>Provides information about the tutorial for new players: whether it is complete, and which hero the player visits during it.</summary>
public static class GuideProgress
{
    private const int LastGuideStep = 24;
    private const int LastGuideStepOfSecondKoreanSeason = 4;

    extension(Util)
    {
        /// <summary>Returns whether the player has completed the whole tutorial for new players, and no other lesson is active.</summary>
        public static bool GetNewGuideIsComplete()
        {
            var last = TutorialTracks.IsSecondKorean ? LastGuideStepOfSecondKoreanSeason : LastGuideStep;
            return TutorialSystem.Instance is { IsUnderWay: false } guide && guide.LastId > last;
        }

        /// <summary>
        /// Returns the hero that a new player visits during the tutorial: a hero who can only be recruited in the player's home city. If there is
        /// none, returns any hero of the player's country, or 0 if the country has no heroes.
        /// </summary>
        public static int GetTutorialVisitHero()
        {
            var resident = RecruitRecruitTable.Instance.filter(static offer => offer.City == Player.CampCityId && offer.CityOnly)
                .Select(static offer => HeroHeroTable.Instance.findById(offer.Hero))
                .FirstOrDefault(static hero => hero != null);
            if (resident is { Class: not 0 })
                return resident.Class;

            var own = WorldData.Instance.HeroClasses.Values
                .Select(static hero => hero.BaseHeroData)
                .Where(static hero => hero.Force == Player.ForceId)
                .ToLookup(static hero => hero.BaseStar, static hero => hero.ID);
            return own[4].Concat(own[5]).Concat(own[3]).FirstOrDefault();
        }
    }
}
