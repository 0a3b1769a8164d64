using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Tables;
using Shareproto;
using static Hufu.Game.State.EffectData;

namespace Hufu.Game.Heroes;

/// <summary>Calculates the power of another player's hero, including all bonuses that the hero gets from that player.</summary>
public static class HeroPowerHelper
{
    /// <param name="enemy">One of the troop's heroes.</param>
    public static int GetPowerFromBattleEnemy(TroopInfo mInfo, BattleEnemy enemy)
    {
        var hero = new LocalHeroData();
        hero.InitFromBattleEnemy(enemy);
        var bonuses = hero.localBuffData;
        foreach (var source in GetPlayerBuffData((int)mInfo.Forceid, mInfo.Guildid, (int)mInfo.Title, mInfo.Atlashero))
            bonuses.UpdateBuffInfoToHero(source.BuffId.SelectMany(row => TextsOf(source, row)), source.Type);
        foreach (var fate in Instance.GetFateBuffsData(hero).Where(fate => isContainList(mInfo.General, fate.HeroIds)))
            bonuses.UpdateBuffInfoToHero(fate.effects, BuffType.Fate, FateTeamType.TEAM, 0);
        bonuses.UpdateBuffInfoToHero(mInfo.Effs.Select(TextOf), BuffType.Legion_Tech);
        bonuses.UpdateBuffInfoToHero(enemy.Effs.Select(TextOf), BuffType.GodSoldier);
        return hero.GetCurrentPowerOfBuff(FateTeamType.TEAM, 0, isEnemy: true);
    }

    /// <summary>
    /// Returns the bonuses that a player's heroes get. They come from the cities of the player's country and guild, from the player's title, and from
    /// the atlas (a catalog of all heroes). The client's data about the cities may be outdated. So the method also requests new data from the server,
    /// which later calls will use.
    /// </summary>
    public static List<CityBuffData> GetPlayerBuffData(int forceid, ulong guildid, int titleId, IEnumerable<uint> atlasIds)
    {
        var sources = new List<CityBuffData>();
        var cities = WorldFacts.CitiesOf(forceid).ToList();
        foreach (var city in cities.Select(WorldCityCityTable.Instance.findById).OfType<WorldCityCityData>())
        {
            sources.Add(new CityBuffData(BuffType.City, city.CityOccForceBuff) { CityId = city.ID });
            if (guildid != 0 && WorldFacts.GuildOf(city.ID) == guildid)
                sources.Add(new CityBuffData(BuffType.Legion, city.CityOccGuildBuff) { CityId = city.ID });
        }

        NetHelper.reqCityInfo(cities);
        sources.AddRange(Instance.GetEffectTitleDatas(titleId).Select(static row => new CityBuffData(BuffType.Title, [row.ID])));
        foreach (var classId in atlasIds)
        {
            if (Instance.getAtlasInfoByClass((int)classId) is { } row)
                sources.Add(new CityBuffData(BuffType.Atlas, [row.ID]));
        }

        return sources;
    }

    /// <summary>Returns whether a group contains all of the required heroes.</summary>
    /// <param name="classids">Class ids of the required heroes. 0 is ignored.</param>
    public static bool isContainList(IEnumerable<BattleEnemy> heros, int[] classids) =>
        classids.All(id => id == 0 || heros.Any(hero => HeroHeroTable.Instance.findById((int)hero.Heroid)?.Class == id));

    private static string TextOf(CommonEffect effect) => $"{effect.Eid}:{effect.Targettype}:{effect.Valuemult}:{effect.Valueadd}";
}
