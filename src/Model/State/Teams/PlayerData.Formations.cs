using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The formations: three for battles in the world, one row each for attack and defence in the arena.</content>
public sealed partial class PlayerData
{
    public const int FormationNumber = 3;

    public const int FormationMemberNumber = 5;

    public const int PvpNumber = 2;

    /// <summary>Tells row, column and hero that a page has set.</summary>
    public Notice<int, int, LocalHeroData?> OnFormationSettingChanged { get; } = new();

    /// <summary>Tells row, column and hero that a page has set.</summary>
    public Notice<int, int, LocalHeroData?> OnPvpFormationSettingChanged { get; } = new();

    /// <summary>Tells place and hero that a page has set.</summary>
    public Notice<int, LocalHeroData?> OnCityConstructHeroChanged { get; } = new();

    /// <summary>Tells place and hero that a page has set.</summary>
    public Notice<int, LocalHeroData?> OnAdvGovernanceHeroChanged { get; } = new();

    public LocalHeroData?[,] FormationSetting { get; } = new LocalHeroData?[FormationNumber, FormationMemberNumber];

    /// <summary>The row of <see cref="FormationSetting"/> in use.</summary>
    public int CurrentFormation { get; set; }

    /// <summary>The heroes of a battle that starts from a marching team.</summary>
    public LocalHeroData?[,] ResourceMonsterFmtSetting { get; } = new LocalHeroData?[1, FormationMemberNumber];

    /// <summary>Row 0 attacks in the arena, row 1 defends.</summary>
    public LocalHeroData?[,] PvpFormationSetting { get; } = new LocalHeroData?[PvpNumber, FormationMemberNumber];

    /// <summary>Where on the battlefield each hero of the arena stands.</summary>
    public int[,] PvpFormationPos { get; } = new int[PvpNumber, FormationMemberNumber];

    public LocalHeroData?[] CityConstructHeros { get; } = new LocalHeroData?[FormationMemberNumber];

    public LocalHeroData?[] AdvGovernanceHeros { get; } = new LocalHeroData?[FormationMemberNumber];

    /// <summary>The first formations have come.</summary>
    public bool ReqFormation { get; private set; }

    public int BattleFormationIndex { get; set; }

    public void ChangeFormationSetting(int row, int column, LocalHeroData? hero)
    {
        FormationSetting[row, column] = hero;
        OnFormationSettingChanged.Raise(row, column, hero);
    }

    /// <summary>Who comes to a cell of the field on which another one stands gets a free one.</summary>
    public void ChangePvpFormationSetting(int row, int column, LocalHeroData? hero)
    {
        PvpFormationSetting[row, column] = hero;
        KeepApart(row, column, Columns);
        OnPvpFormationSettingChanged.Raise(row, column, hero);
    }

    public void ChangePvpFormationPos(int row, int column, int position) => PvpFormationPos[row, column] = position;

    public void ChangeCityConstructHero(int place, LocalHeroData? hero)
    {
        CityConstructHeros[place] = hero;
        OnCityConstructHeroChanged.Raise(place, hero);
    }

    public void ChangeAdvGovernanceHero(int place, LocalHeroData? hero)
    {
        AdvGovernanceHeros[place] = hero;
        OnAdvGovernanceHeroChanged.Raise(place, hero);
    }

    /// <summary>The hero marches in a team, stands in a formation or advises the player.</summary>
    public bool GetIsTeam(long uid) => TeamOf(uid) >= 0 || StandsIn(FormationSetting, uid) || StandsIn(PvpFormationSetting, uid) || IsAdviser(uid);

    /// <summary>Of several cards of an adviser it is the first with the highest level, as on the servers.</summary>
    private bool IsAdviser(long uid) => GetHeroByUid(uid) is { } hero
        && FieldData.Exists(seat => seat.Heroclass == hero.BaseHeroData.Class)
        && GetHeroesByClass(hero.BaseHeroData.Class).MaxBy(static card => card.HeroLevel) == hero;

    /// <summary>The troop in which a hero marches, or -1.</summary>
    public int TeamOf(long uid)
    {
        for (var team = 0; team < TeamSetting.Length; team++)
        {
            foreach (var hero in TeamSetting[team]?.Team ?? [])
            {
                if (hero?.UID == uid)
                    return team;
            }
        }

        return -1;
    }

    /// <summary>The hero has a place in one of the formations.</summary>
    public static bool StandsIn(LocalHeroData?[,] formations, long uid)
    {
        for (var row = 0; row < formations.GetLength(0); row++)
        {
            if (StandsIn(formations, row, uid))
                return true;
        }

        return false;
    }

    public static bool StandsIn(LocalHeroData?[,] formations, int row, long uid)
    {
        for (var place = 0; place < formations.GetLength(1); place++)
        {
            if (formations[row, place]?.UID == uid)
                return true;
        }

        return false;
    }

    public bool GetIsTeam(long uid, FateTeamType place) => HeroesIn(place).Any(hero => hero.UID == uid);

    /// <summary>A hero of the class marches in a team or stands in a formation.</summary>
    public bool GetClassInTeam(long classId) => HeroesInUse().Any(hero => hero.BaseHeroData.Class == classId);

    private IEnumerable<LocalHeroData> HeroesInUse() =>
        HeroesIn(FateTeamType.TEAM).Concat(HeroesIn(FateTeamType.PVE)).Concat(HeroesIn(FateTeamType.PVP));

    private IEnumerable<LocalHeroData> HeroesIn(FateTeamType place) => place switch
    {
        FateTeamType.PVE => FormationSetting.OfType<LocalHeroData>(),
        FateTeamType.PVP => PvpFormationSetting.OfType<LocalHeroData>(),
        FateTeamType.TEAM => TeamSetting.OfType<LocalTeamInfo>().SelectMany(static team => team.Team).OfType<LocalHeroData>(),
        _ => [],
    };

    private void OnHeroFormationAck(NetMessage message)
    {
        if (Util.BodyOf<HeroFormationAck>(message) is { } reply)
        {
            for (var row = 0; row < Math.Min(reply.Formation.Count, FormationNumber); row++)
            {
                var heroUids = reply.Formation[row].HeroId;
                for (var column = 0; column < Math.Min(heroUids.Count, FormationMemberNumber); column++)
                    FormationSetting[row, column] = GetHeroByUid((long)heroUids[column]);
            }

            CurrentFormation = (int)reply.CurFormation;
            EffectData.Changed();
        }

        ReqFormation = true;
    }
}
