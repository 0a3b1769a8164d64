using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.State;

/// <content>The bonuses that heroes get in battles.</content>
public sealed partial class EffectData
{
    /// <summary>Adds all bonuses to the player's heroes before a battle.</summary>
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

    /// <summary>Adds the effects of these buffs to a hero. Leaves out effects that are only for other types of soldiers.</summary>
    public void SetBuffToHero(LocalHeroData heroData, int[] buffIDs)
    {
        foreach (var effect in EffectsOf(buffIDs))
        {
            if (IsFor(heroData, effect))
                AddExternEffect(heroData, effect);
        }
    }

    /// <summary>
    /// Adds the effects of a hero's fates. A fate is a bonus for certain heroes. It is active if all of them fight on the same side of the battle.
    /// </summary>
    /// <param name="heros">All heroes on this side of the battle.</param>
    /// <param name="index">Index of the hero who gets the effects.</param>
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
    /// Adds the bonuses that a hero gets from the title (office) of the hero's owner. Call this method before other methods that add attribute
    /// bonuses, because it first removes all attribute bonuses of the hero.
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

    /// <summary>
    /// Adds the bonuses that a hero gets from the atlas, a catalog of all heroes. Each hero that a player has activated there gives a bonus to all of
    /// this player's heroes.
    /// </summary>
    /// <param name="heroData">The hero who gets the bonuses.</param>
    /// <param name="classIds">Ids of the heroes that the player has activated in the atlas.</param>
    public void AddAtlasEffect(LocalHeroData heroData, IEnumerable<int> classIds)
    {
        foreach (var classId in classIds)
        {
            if (getAtlasInfoByClass(classId) is { } row)
                AddOwnEffect(heroData, BuffEffect.Parse(row.effects));
        }
    }

    /// <summary>Adds the effects of guild technologies and weapons to a hero of the opponent. The server has calculated these effects.</summary>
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

    /// <summary>Returns whether an effect applies to a hero: it must be for the hero's soldier type or for all types.</summary>
    private static bool IsFor(LocalHeroData hero, in BuffEffect effect) =>
        effect.Legion == BuffEffect.AllLegions
        || (HeroHeroClassTable.Instance.findById(hero.BaseHeroData.Class) is { } row && (int)row.SoldierType == effect.Legion);

    /// <summary>Adds the bonuses from guild technologies, advisers and the hero's weapons.</summary>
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
