using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.State;

/// <content>The bonuses of heroes in battles. There, most bonuses are added to the hero as external effects. Only attribute bonuses from the title,
/// the atlas and weapons change the hero's own values.</content>
public sealed partial class EffectData
{
    /// <summary>Adds all bonuses to the player's heroes in a battle formation.</summary>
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

    /// <summary>Adds effects from the buff table to a hero.</summary>
    public void SetBuffToHero(LocalHeroData heroData, int[] buffIDs)
    {
        foreach (var effect in EffectsOf(buffIDs))
        {
            if (IsFor(heroData, effect))
                AddExternEffect(heroData, effect);
        }
    }

    /// <summary>Adds the fates that the heroes of a battle complete together to one of these heroes.</summary>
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

    /// <summary>
    /// Adds the bonuses of the owner's title to a hero. Call this before the other methods that add attribute bonuses, because it resets them.
    /// </summary>
    public void AddTitleEffect(LocalHeroData heroData, int titleID)
    {
        heroData.localBuffData.BeginBattle();
        foreach (var row in GetEffectTitleDatas(titleID))
        {
            foreach (var text in row.effects)
                AddOwnEffect(heroData, BuffEffect.Parse(text));
        }
    }

    /// <summary>Adds the atlas bonuses of the hero classes that the owner has activated to a hero.</summary>
    public void AddAtlasEffect(LocalHeroData heroData, IEnumerable<int> classIds)
    {
        foreach (var classId in classIds)
        {
            if (getAtlasInfoByClass(classId) is { } row)
                AddOwnEffect(heroData, BuffEffect.Parse(row.effects));
        }
    }

    /// <summary>Adds the effects of guild technologies and weapons, as sent by the server, to an opponent.</summary>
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

    /// <summary>
    /// Returns whether an effect applies to the soldier type of the hero's class. Opponents without a class only get effects for all soldier types.
    /// </summary>
    private static bool IsFor(LocalHeroData hero, in BuffEffect effect) =>
        effect.Legion == BuffEffect.AllLegions
        || (HeroHeroClassTable.Instance.findById(hero.BaseHeroData.Class) is { } row && (int)row.SoldierType == effect.Legion);

    /// <summary>
    /// Adds the bonuses of the hero's weapons, guild technologies and advisers. The latter two apply to every hero, regardless of the soldier type.
    /// </summary>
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
