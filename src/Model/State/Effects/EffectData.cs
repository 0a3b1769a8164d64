using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>The player's bonuses, for example from cities, the guild and weapons.</summary>
public sealed partial class EffectData
{
    private readonly List<CityBuffData> sources = [];
    private readonly List<(BuffType Source, BuffEffect Effect)> effects = [];
    private readonly List<(int Id, int Level)> guildTechs = [];
    private readonly List<(long HeroUid, BuffEffect Effect)> weaponEffects = [];
    private readonly PlayerData player;
    private int gathered;

    private EffectData(PlayerData player) => this.player = player;

    /// <summary>Where a bonus comes from. The servers use the same numbers.</summary>
    public enum BuffType
    {
        /// <summary>The bonus comes from a city that the player's country owns.</summary>
        City,

        /// <summary>The bonus comes from a city that the player's guild owns.</summary>
        Legion,
        Legion_Tech,
        Fate,
        Title,
        Atlas,

        /// <summary>The bonus comes from a weapon that the hero has equipped.</summary>
        GodSoldier,
        Agent,
    }

    /// <summary>The bonuses of the current player.</summary>
    public static EffectData Instance { get; private set; } = null!;

    /// <summary>
    /// A number that increases whenever the player's bonuses may have changed. Heroes check this number to find out whether their own bonuses are out
    /// of date.
    /// </summary>
    internal static int Version { get; private set; } = 1;

    /// <summary>
    /// Sources of bonuses for all heroes of the player, such as cities and guild technologies. Sources that only help certain heroes, such as
    /// weapons, aren't included.
    /// </summary>
    public IReadOnlyList<CityBuffData> PlayerBuffData
    {
        get
        {
            Gather();
            return sources;
        }
    }

    /// <summary>Call this when bonuses may have changed. They are then collected again the next time they are needed.</summary>
    public static void Changed() => Version++;

    /// <summary>Creates the instance for a new <see cref="PlayerData"/>.</summary>
    internal static void Initialize(PlayerData player)
    {
        Instance = new EffectData(player);
        Instance.Listen();
        Changed();
    }

    /// <summary>
    /// Unsubscribes from the global events. Call this before new player data replaces the old data. Otherwise the old object would still receive the
    /// events.
    /// </summary>
    internal void Release()
    {
        NamedEvents.Remove(Const.UIEvents.EVENT_UPDATE_PLAYER_BUFF_DATA, OnUpdatePlayerbuffData);
        NamedEvents.Remove(Const.UIEvents.EVENT_UPDATE_PLAYER_ATLAS_BUFF_DATA, OnUpdateAtlasbuffData);
    }

    /// <summary>Gives the heroes their normal bonuses back after a battle. The main screen calls this whenever it appears.</summary>
    public void UpdatePlayerBuffData()
    {
        foreach (var hero in player.Heroes)
            hero.localBuffData.FollowPlayer();
        GatherAnew();
    }

    /// <summary>Sets the level of a guild technology.</summary>
    public void UpdateGuildTechBuffData(int techId, int level)
    {
        var known = guildTechs.FindIndex(tech => tech.Id == techId);
        if (known < 0)
            guildTechs.Add((techId, level));
        else
            guildTechs[known] = (techId, level);
        Changed();
    }

    /// <summary>Removes all guild technologies. Called when the player has left the guild.</summary>
    public void RemoveAllGuildTechBuff()
    {
        guildTechs.Clear();
        Changed();
    }

    /// <summary>Updates the bonuses of the heroes, and the page that shows a hero. Call this when the heroes' equipment has changed.</summary>
    public void UpdateGodSoldierBuffData()
    {
        Changed();
        NamedEvents.Send(Const.UIEvents.EVENT_GOD_SOLDIER_UPDATE_HEROINFO_UI);
    }

    /// <summary>
    /// Adds up all bonuses that change a certain value, such as the marching speed. Bonuses that only apply to certain heroes, such as those from
    /// weapons, are left out.
    /// </summary>
    /// <param name="percent">The relative change as a fraction: 0.1 means 10%.</param>
    /// <param name="addValue">The absolute change.</param>
    public void GetBuffValueBuId(int effectId, out float percent, out int addValue)
    {
        Gather();
        percent = 0;
        addValue = 0;
        foreach (var (_, effect) in effects)
        {
            if (effect.Id != effectId)
                continue;
            percent += effect.Percent;
            addValue += (int)effect.Addition;
        }
    }

    /// <summary>Calculates how much the bonuses of a country's cities change a value, such as the health of buildings.</summary>
    public void GetCityBuffValueById(int forceId, int buffId, out float percent, out int addValue)
    {
        percent = 0;
        addValue = 0;
        foreach (var cityId in WorldFacts.CitiesOf(forceId))
        {
            if (WorldCityCityTable.Instance.findById(cityId) is not { } city)
                continue;
            foreach (var effect in EffectsOf(city.CityOccForceBuff))
            {
                if (effect.Id != buffId)
                    continue;
                percent += effect.Percent;
                addValue += (int)effect.Addition;
            }
        }
    }

    /// <summary>
    /// Adds all bonuses that a hero currently gets to <paramref name="bonuses"/>. Don't change the order: some bonuses increase the attribute points
    /// from earlier bonuses by a percentage.
    /// </summary>
    internal void Give(LocalHeroData hero, LocalEffectBuffData bonuses)
    {
        Gather();
        foreach (var (_, effect) in effects)
            bonuses.Add(effect);
        GiveFates(hero, bonuses);
        foreach (var (heroUid, effect) in weaponEffects)
        {
            if (heroUid == hero.UID)
                bonuses.Add(effect);
        }
    }

    private static IEnumerable<BuffEffect> EffectsOf(int[] buffIds)
    {
        foreach (var id in buffIds)
        {
            foreach (var text in EffectBuffTable.Instance.findById(id)?.effects ?? [])
                yield return BuffEffect.Parse(text);
        }
    }

    /// <summary>Returns the effects of a bonus. Each text describes one effect and can be parsed with <see cref="BuffEffect.Parse"/>.</summary>
    /// <param name="source">What gives the bonus, such as a city. Its type determines which table contains the bonus.</param>
    /// <param name="rowId">Id of the bonus in this table.</param>
    public static string[] TextsOf(CityBuffData source, int rowId) => source.Type switch
    {
        BuffType.Title => EffectTitleTable.Instance.findById(rowId)?.effects,
        BuffType.Atlas => EffectAtlasTable.Instance.findById(rowId) is { } row ? [row.effects] : null,
        BuffType.Legion_Tech => GuildTechTable.Instance.findByIDAndLevel(source.SkillId, source.SkillLevel)?.effects,
        _ => EffectBuffTable.Instance.findById(rowId)?.effects,
    } ?? [];

    private void Listen()
    {
        NamedEvents.Add(Const.UIEvents.EVENT_UPDATE_PLAYER_BUFF_DATA, OnUpdatePlayerbuffData);
        NamedEvents.Add(Const.UIEvents.EVENT_UPDATE_PLAYER_ATLAS_BUFF_DATA, OnUpdateAtlasbuffData);
        player.OnPlayerForceIDChanged.Add(Changed);
        player.OnGuildChanged.Add(static (_, _) => Changed());
        player.OnTitleChanged.Add(GatherAnew);
        player.OnFieldOneChanged.Add(GatherAnew);
        player.PlayerAttributeData.OnGetAttribute.Add(TakeAttributes);
        player.OnFieldInfosChanged.Add(Changed);
        player.OnTeamInfoChanged.Add(static _ => Changed());
        player.OnTeamSettingChanged.Add(static (_, _, _) => Changed());
        player.OnFormationSettingChanged.Add(static (_, _, _) => Changed());
        player.OnPvpFormationSettingChanged.Add(static (_, _, _) => Changed());
        player.OnPvpInfoChanged.Add(Changed);
    }

    private void TakeAttributes(List<uint> keys)
    {
        if (keys.Contains(USER_ATTR.SVR_FOREVER_WORK_AGENT_HERO))
            GatherAnew();
    }

    private void OnUpdatePlayerbuffData(EventArgs _) => GatherAnew();

    private void GatherAnew()
    {
        Changed();
        AskForCities();
    }

    private void OnUpdateAtlasbuffData(EventArgs _)
    {
        Changed();
        NamedEvents.Send(Const.UIEvents.EVENT_UPDATE_PLAYER_EFFECT_CARRY_OUT_EVENT);
    }

    /// <summary>
    /// Requests the current data of all cities in the player's country. The data is needed to calculate the player's bonuses: a city gives more
    /// bonuses if the player's own guild owns it.
    /// </summary>
    private void AskForCities() => NetHelper.reqCityInfo(WorldFacts.CitiesOf(player.ForceId));

    /// <summary>
    /// Adds an effect of a weapon. If another weapon has already given the hero exactly the same effect, doubles the values of that effect instead.
    /// </summary>
    private void AddWeaponEffect(long heroUid, BuffEffect effect)
    {
        if (effect.IsForAttributes)
            effect = effect with { Addition = MathF.Ceiling(effect.Addition) };
        var same = weaponEffects.IndexOf((heroUid, effect));
        if (same < 0)
            weaponEffects.Add((heroUid, effect));
        else
            weaponEffects[same] = (heroUid, effect with { Percent = effect.Percent * 2, Addition = effect.Addition * 2 });
    }

    private void Gather()
    {
        if (gathered == Version)
            return;
        gathered = Version;
        sources.Clear();
        GatherCities();
        foreach (var row in GetEffectTitleDatas(player.TitleId))
            AddSource(new CityBuffData(BuffType.Title, [row.ID]));
        foreach (var classId in player.ActiveHeros)
        {
            if (getAtlasInfoByClass(classId) is { } row)
                AddSource(new CityBuffData(BuffType.Atlas, [row.ID]) { ClassId = classId });
        }

        foreach (var (id, level) in guildTechs)
        {
            if (GuildTechTable.Instance.findByIDAndLevel(id, level) != null)
                AddSource(new CityBuffData(BuffType.Legion_Tech, [id]) { SkillId = id, SkillLevel = level });
        }

        foreach (var agent in player.FieldData)
        {
            if (WorkAgentHeroTable.Instance.findByClass((int)agent.Heroclass) is { } row)
                AddSource(new CityBuffData(BuffType.Agent, row.AgentBuff) { ClassId = row.HeroClassID });
        }

        effects.Clear();
        foreach (var source in sources)
        {
            foreach (var rowId in source.BuffId)
            {
                foreach (var text in TextsOf(source, rowId))
                    effects.Add((source.Type, BuffEffect.Parse(text)));
            }
        }

        GatherWeapons();
    }

    private void GatherWeapons()
    {
        weaponEffects.Clear();
        foreach (var weapon in player.WeaponData.Weapons.Values)
        {
            if (weapon.HeroUid == 0)
                continue;
            foreach (var effect in weapon.AllEffects())
                AddWeaponEffect(weapon.HeroUid, BuffEffect.Of(effect));
        }
    }

    private void GatherCities()
    {
        foreach (var cityId in WorldFacts.CitiesOf(player.ForceId))
        {
            if (WorldCityCityTable.Instance.findById(cityId) is not { } city)
                continue;
            AddSource(new CityBuffData(BuffType.City, city.CityOccForceBuff) { CityId = cityId });
            if (player.IsOwnGuild(WorldFacts.GuildOf(cityId)))
                AddSource(new CityBuffData(BuffType.Legion, city.CityOccGuildBuff) { CityId = cityId });
        }
    }

    private void AddSource(CityBuffData source)
    {
        if (source.BuffId.Length == 0)
            return;

        // The bonuses of the first city count only once, so skip every later city with the same bonuses. Later cities aren't compared with each
        // other. The server uses the same rule.
        var first = sources.Find(other => other.Type == source.Type && other.ClassId == source.ClassId && other.SkillId == source.SkillId);
        var shared = Math.Min(first?.BuffId.Length ?? 0, source.BuffId.Length);
        if (first == null || !first.BuffId.AsSpan(0, shared).SequenceEqual(source.BuffId.AsSpan(0, shared)))
            sources.Add(source);
    }
}
