using Hufu.Tables;

namespace Hufu.Game.State;

/// <content>Fates: bonuses for certain heroes who are in the same team or formation. Also the bonuses from offices and from the atlas, which is a
/// catalog of all heroes.</content>
public sealed partial class EffectData
{
    /// <summary>Index of the player's attacking formation in the arena.</summary>
    public const int PVP_ATTACK_TEAM_INDEX = 0;

    /// <summary>
    /// Returns all fates of a hero, even those that aren't active now. A fate is a bonus that the hero gets together with certain other heroes in the
    /// same team or formation. Opponents from the enemy table have no fates.
    /// </summary>
    public List<EffectFateData> GetFateBuffsData(LocalHeroData data) =>
        HeroHeroTable.Instance.findById(data.BaseHeroData.ID) is { } card ? GetBaseFateDataByClass([card.Class]) : [];

    /// <summary>Returns the fates of the given heroes, without duplicates. A fate is a bonus for certain heroes in the same team.</summary>
    public List<EffectFateData> GetFateDataByIndex(IEnumerable<int> heroClasses) => [.. GetBaseFateDataByClass(heroClasses).DistinctBy(static fate => fate.ID)];

    /// <summary>Returns the fates of the given heroes. If several of them have the same fate, the list contains it several times.</summary>
    public List<EffectFateData> GetBaseFateDataByClass(IEnumerable<int> classes)
    {
        var fates = new List<EffectFateData>();
        foreach (var heroClass in classes)
        {
            foreach (var id in HeroHeroClassTable.Instance.findById(heroClass)?.Fate ?? [])
            {
                if (EffectFateTable.Instance.findById(id) is { } fate)
                    fates.Add(fate);
            }
        }

        return fates;
    }

    /// <summary>
    /// Returns whether a group contains all of the required heroes. The group must not contain two cards of the same hero. Otherwise the result can
    /// be wrong.
    /// </summary>
    /// <param name="classids">Class ids of the required heroes. 0 is ignored.</param>
    public static bool isContainList(IEnumerable<LocalHeroData?> heros, int[] classids)
    {
        var missing = classids.Count(static id => id != 0);
        foreach (var hero in heros)
        {
            if (hero != null)
                missing -= classids.Count(id => id == hero.BaseHeroData.Class);
        }

        return missing == 0;
    }

    /// <summary>Returns the index of the team with which the hero marches, or -1 if there is none.</summary>
    public int GetTeamIndex(long uid) => GroupsOf(FateTeamType.TEAM, uid).DefaultIfEmpty(-1).First();

    public List<int> GetPveTeamIndex(long uid) => [.. GroupsOf(FateTeamType.PVE, uid)];

    public List<int> GetPvpTeamIndex(long uid) => [.. GroupsOf(FateTeamType.PVP, uid)];

    /// <summary>
    /// Finds the given heroes in the player's teams or formations. Returns each hero with the index of their team or formation. A hero in several
    /// formations is returned once for each of them.
    /// </summary>
    /// <param name="type">The type of teams or formations to search.</param>
    /// <param name="heroIds">Class ids of the heroes. 0 is ignored.</param>
    public List<HeroEffectFateData> getDataByHeroIdIndex(FateTeamType type, int[] heroIds)
    {
        var places = new List<HeroEffectFateData>();
        foreach (var heroClass in heroIds)
        {
            for (var index = 0; heroClass != 0 && index < GroupCount(type); index++)
            {
                foreach (var hero in Group(type, index))
                {
                    if (hero?.BaseHeroData.Class == heroClass)
                        places.Add(new HeroEffectFateData(hero, type, index));
                }
            }
        }

        return places;
    }

    /// <summary>Returns whether a team or formation contains all of the given heroes.</summary>
    /// <param name="heroIds">Class ids of the heroes. 0 is ignored.</param>
    /// <param name="curIndex">Index of the team or formation.</param>
    public bool GetIsTeamIn(int[] heroIds, FateTeamType type, int curIndex) =>
        type != FateTeamType.None
        && getDataByHeroIdIndex(type, heroIds).Count(place => place.teamIndex == curIndex) == heroIds.Count(static id => id > 0);

    /// <summary>
    /// Finds a team or formation that contains the hero. If there are several, marching teams come first, then battle formations, then arena
    /// formations.
    /// </summary>
    /// <param name="index">Index of the team or formation. For the arena, this is always the attacking formation. -1 if nothing was found.</param>
    public void GetTeamTypeByHero(long heroUid, out FateTeamType type, out int index)
    {
        type = FateTeamType.None;
        index = -1;
        if (GetTeamIndex(heroUid) is >= 0 and var team)
        {
            type = FateTeamType.TEAM;
            index = team;
        }
        else if (GetPveTeamIndex(heroUid) is [var formation, ..])
        {
            type = FateTeamType.PVE;
            index = formation;
        }
        else if (GetPvpTeamIndex(heroUid).Count > 0)
        {
            type = FateTeamType.PVP;
            index = PVP_ATTACK_TEAM_INDEX;
        }
    }

    public List<EffectTitleData> GetEffectTitleDatas(int titleID) =>
        [.. (TitleTitleTable.Instance.findById(titleID)?.Addition ?? []).Select(EffectTitleTable.Instance.findById).OfType<EffectTitleData>()];

    public EffectAtlasData? getAtlasInfoByClass(int classId) =>
        HeroHeroClassTable.Instance.findById(classId) is { } row ? EffectAtlasTable.Instance.findById(row.atlas) : null;

    /// <summary>Adds the effects of the hero's active fates. A fate is a bonus for certain heroes who are in the same team or formation.</summary>
    private void GiveFates(LocalHeroData hero, LocalEffectBuffData bonuses)
    {
        var fates = GetFateBuffsData(hero);
        foreach (var type in (ReadOnlySpan<FateTeamType>)[FateTeamType.TEAM, FateTeamType.PVE, FateTeamType.PVP])
        {
            foreach (var index in GroupsOf(type, hero.UID))
            {
                var group = Group(type, index);
                foreach (var fate in fates)
                {
                    if (isContainList(group, fate.HeroIds))
                        GiveFate(fate, type, index, bonuses);
                }

                if (type == FateTeamType.TEAM)
                    break;
            }
        }
    }

    private static void GiveFate(EffectFateData fate, FateTeamType type, int index, LocalEffectBuffData bonuses)
    {
        foreach (var text in fate.effects)
            bonuses.Add(BuffEffect.ParseFate(text), type, index);
    }

    /// <summary>Returns the indexes of all teams or formations of this type that contain the hero.</summary>
    public IEnumerable<int> GroupsOf(FateTeamType type, long uid)
    {
        for (var index = 0; index < GroupCount(type); index++)
        {
            if (Array.Exists(Group(type, index), hero => hero?.UID == uid))
                yield return index;
        }
    }

    private int GroupCount(FateTeamType type) => type switch
    {
        FateTeamType.TEAM => player.TeamSetting.Length,
        FateTeamType.PVE => player.FormationSetting.GetLength(0),
        FateTeamType.PVP => player.PvpFormationSetting.GetLength(0),
        _ => 0,
    };

    /// <summary>Returns the heroes of a team or formation. Elements for empty places are null.</summary>
    public LocalHeroData?[] Group(FateTeamType type, int index) => type switch
    {
        FateTeamType.TEAM => player.TeamSetting[index]?.Team ?? [],
        FateTeamType.PVE => Row(player.FormationSetting, index),
        _ => Row(player.PvpFormationSetting, index),
    };

    private static LocalHeroData?[] Row(LocalHeroData?[,] formations, int index)
    {
        var row = new LocalHeroData?[formations.GetLength(1)];
        for (var place = 0; place < row.Length; place++)
            row[place] = formations[index, place];
        return row;
    }
}
