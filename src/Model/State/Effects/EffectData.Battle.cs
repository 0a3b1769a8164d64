using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.State;

/// <content>
/// What heroes take into a battle: there every bonus is an effect of the hero itself, and only those to attributes that stay
/// with the hero (title, atlas, weapons) still raise its properties.
/// </content>
public sealed partial class EffectData
{
    /// <summary>Gives the player's heroes in a battle's formation all that strengthens them.</summary>
    public void UpdateHeroBuffData(IReadOnlyList<LocalHeroData?> formation)
    {
        Gather();
        for (var i = 0; i < formation.Count; i++)
        {
            if (formation[i] is not { } hero)
                continue;
            hero.ClearExternEffects();
            AddFateEffect(formation, i, isEnemy: false);
            AddTitleEffect(hero, player.TitleId);
            AddAtlasEffect(hero, player.ActiveHeros);
            AddSources(hero);
            AddCities(hero);
        }

        AskForCities();
    }

    /// <summary>Gives a hero the effects of rows of the buff table.</summary>
    public void SetBuffToHero(LocalHeroData heroData, int[] buffIDs)
    {
        foreach (var effect in EffectsOf(buffIDs))
        {
            if (IsFor(heroData, effect))
                AddExternEffect(heroData, effect);
        }
    }

    /// <summary>Gives one hero the fates that all heroes of a battle complete together.</summary>
    public void AddFateEffect(IReadOnlyList<LocalHeroData?> heros, int index, bool isEnemy)
    {
        var hero = heros[index]!;
        hero.ActiveFates.Clear();
        foreach (var fate in GetFateBuffsData(hero))
        {
            if (!isContainList(heros, fate.HeroIds))
                continue;
            var known = fate.effects.Select(BuffEffect.ParseFate).Where(static effect => effect.Type != COEffectType.INVALID).ToArray();
            foreach (var effect in known)
                AddExternEffect(hero, effect);
            if (!isEnemy && known.Length > 0)
                hero.ActiveFates.Add(fate.ID);
        }
    }

    /// <summary>Gives a hero its owner's title. It is the first that raises attributes, so it begins without any raise.</summary>
    public void AddTitleEffect(LocalHeroData heroData, int titleID)
    {
        heroData.localBuffData.BeginBattle();
        foreach (var row in GetEffectTitleDatas(titleID))
        {
            foreach (var text in row.effects)
                AddOwnEffect(heroData, BuffEffect.Parse(text));
        }
    }

    /// <summary>Gives a hero the atlas entries of the hero classes that its owner has activated.</summary>
    public void AddAtlasEffect(LocalHeroData heroData, IEnumerable<int> classIds)
    {
        foreach (var classId in classIds)
        {
            if (getAtlasInfoByClass(classId) is { } row)
                AddOwnEffect(heroData, BuffEffect.Parse(row.effects));
        }
    }

    /// <summary>Gives an opponent the effects of guild technologies and weapons that the server has sent.</summary>
    public void AddEnemyGuildTechAndGodSoliderEffect(LocalHeroData heroData, IEnumerable<CommonEffect>? data)
    {
        foreach (var effect in data ?? [])
            AddOwnEffect(heroData, BuffEffect.Of(effect));
    }

    private static void AddOwnEffect(LocalHeroData hero, in BuffEffect effect)
    {
        if (effect.IsForAttributes)
            hero.localBuffData.AddPoints(effect);
        else if (IsFor(hero, effect))
            AddExternEffect(hero, effect);
    }

    private static void AddExternEffect(LocalHeroData hero, in BuffEffect effect)
    {
        if (effect.Type != COEffectType.INVALID)
            hero.AddExternEffect(effect.Type, effect.Percent, effect.Addition);
    }

    /// <summary>In battles the soldiers of the hero class count. Opponents without a class take only what is for everybody.</summary>
    private static bool IsFor(LocalHeroData hero, in BuffEffect effect) =>
        effect.Legion == BuffEffect.AllLegions
        || (HeroHeroClassTable.Instance.findById(hero.BaseHeroData.Class) is { } row && (int)row.SoldierType == effect.Legion);

    /// <summary>Guild technologies and work agents serve every hero, whatever soldiers they are meant for.</summary>
    private void AddSources(LocalHeroData hero)
    {
        foreach (var (source, effect) in effects)
        {
            if (source is BuffType.Legion_Tech or BuffType.Agent)
                AddExternEffect(hero, effect);
        }

        foreach (var (heroUid, effect) in weaponEffects)
        {
            if (heroUid == hero.UID)
                AddOwnEffect(hero, effect);
        }
    }

    private void AddCities(LocalHeroData hero)
    {
        foreach (var cityId in WorldFacts.CitiesOf(player.ForceId))
        {
            if (WorldCityCityTable.Instance.findById(cityId) is not { } city)
                continue;
            SetBuffToHero(hero, city.CityOccForceBuff);
            if (player.IsOwnGuild(WorldFacts.GuildOf(cityId)))
                SetBuffToHero(hero, city.CityOccGuildBuff);
        }
    }
}
