using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;
using Shareproto;
using Status = Hufu.Game.State.LocalBiographyHeroData.Status;

namespace Hufu.Game.State;

/// <content>The biographies of heroes and countries, which are stories with battles. Also stores where a biography continues after the current
/// battle.</content>
public sealed partial class PlayerData
{
    private const int LastCountry = 1008;
    private const int ChaptersOfLastCountry = 10;

    public LocalBiographyData BiographyData { get; set; } = new();

    /// <summary>Whether the server has sent the player's progress in the biographies of countries.</summary>
    public bool ReqBiography { get; private set; }

    /// <summary>The biographies of heroes, in the order in which pages list them.</summary>
    public List<LocalBiographyHeroData> BioHeros => GetBioHeros();

    /// <summary>Whether the current battle is part of a biography (the story of a hero or a country).</summary>
    public bool IsBioHeroBattle { get; set; }

    /// <summary>Whether the biography that contains the current battle is a hero's (true) or a country's (false).</summary>
    public bool IsBioHero { get; set; } = true;

    /// <summary>
    /// Id of the hero whose biography contains the current battle. If <see cref="IsBioHero"/> is false, this is the id of a country instead.
    /// </summary>
    public int BattleBioHeroClass { get; set; }

    /// <summary>Number of the biography chapter that contains the current battle. Only valid if <see cref="IsBioHeroBattle"/> is true.</summary>
    public int BattleBioHeroStep { get; set; }

    /// <summary>
    /// Number of the story step that contains the current battle. After the battle, the story continues from this step. Only valid if <see
    /// cref="IsBioHeroBattle"/> is true.
    /// </summary>
    public int BattleBioHeroStepNextAction { get; set; }

    /// <summary>
    /// Returns the unlocked biographies first, then the locked ones, then heroes without a biography. Each group is sorted by the heroes' ids.
    /// </summary>
    public List<LocalBiographyHeroData> GetBioHeros() =>
    [
        .. BiographyData.HeroData.Values
            .Where(static hero => hero.BioHeroStatus != Status.Unlock || hero.BioHeroConfigData != null)
            .OrderByDescending(static hero => hero.BioHeroStatus)
            .ThenBy(static hero => hero.HeroClass),
    ];

    public LocalBiographyHeroData? getBioHero(int heroClass) => BiographyData.HeroData.GetValueOrDefault(heroClass);

    public bool IsFinishedAllBioHero()
    {
        var open = GetBioHeros().Find(static hero => hero.BioHeroStatus != Status.Unavailable && hero.BioHeroProgress < 1);
        if (open != null)
            Log.Info($"Unfinish bio hero name:{HeroHeroClassTable.Instance.findById(open.HeroClass)?.Title}");
        return open == null;
    }

    /// <summary>
    /// Returns whether the player has finished the biographies of all countries. Only checks the last one, because each biography is unlocked by
    /// finishing the previous one.
    /// </summary>
    public bool IsFinishedAllBioCountry()
    {
        var country = BiographyData.CountryData.GetValueOrDefault(LastCountry);
        var finished = country?.ChapterData.Values.Count(static chapter => chapter.IsComplete) ?? 0;
        Log.Info($"finished last bioCountry chapter number:{finished}");
        return finished == ChaptersOfLastCountry;
    }

    private void InitBioHeros()
    {
        BiographyData = new LocalBiographyData();
        var chapters = BiographyHeroChapterTable.Instance.filter(static _ => true).ToLookup(static row => row.HeroID);
        var actions = BiographyStepsTable.Instance.filter(static _ => true).ToLookup(static row => (row.CountryOrHeroID, row.ChapterID));
        foreach (var heroClass in HeroHeroTable.Instance.filter(static hero => hero.Use).Select(static hero => hero.Class).Distinct())
            BiographyData.HeroData.Add(heroClass, new LocalBiographyHeroData(heroClass, chapters[heroClass], actions));
    }

    private void OnBioHeroInfoAck(NetMessage message)
    {
        if (Util.BodyOf<BioHeroInfoAck>(message) is not { } reply)
            return;
        foreach (var report in reply.Info)
        {
            if (getBioHero((int)report.Id) is not { } hero)
                continue;
            hero.setProgressInfo(report);
            hero.BioHeroData.Merge(report);
        }
    }

    private void OnBioCountryInfoAck(NetMessage message)
    {
        if (Util.BodyOf<BioCountryInfoAck>(message) is { } reply)
        {
            foreach (var report in reply.Info)
            {
                var id = (int)report.Id;
                if (!BiographyData.CountryData.TryGetValue(id, out var country))
                    BiographyData.CountryData.Add(id, country = new BiographyData(id));
                country.Merge(report);
            }
        }

        ReqBiography = true;
    }
}
