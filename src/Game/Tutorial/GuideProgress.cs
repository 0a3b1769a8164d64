using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <summary>What the first guide of a new player has come to, and whom it visits.</summary>
public static class GuideProgress
{
    private const int LastGuideStep = 24;
    private const int LastGuideStepOfSecondKoreanSeason = 4;

    extension(Util)
    {
        /// <summary>No step is open, and the last one lies behind the player.</summary>
        public static bool GetNewGuideIsComplete()
        {
            var last = TutorialTracks.IsSecondKorean ? LastGuideStepOfSecondKoreanSeason : LastGuideStep;
            return TutorialSystem.Instance is { IsUnderWay: false } guide && guide.LastId > last;
        }

        /// <summary>The hero whom a new player visits: one who only serves in his city, else one of his force; 0 when there is none.</summary>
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
