using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The player's formations: the heroes who fight together in a battle. There are three formations for battles in the world. The arena has
/// one formation for attack and one for defence. In the two-dimensional arrays, each row is a formation, and each column is a place for a
/// hero.</content>
public sealed partial class PlayerData
{
    public const int FormationNumber = 3;

    public const int FormationMemberNumber = 5;

    public const int PvpNumber = 2;

    /// <summary>
    /// Raised when a page has put another hero in a place of <see cref="FormationSetting"/>. Handlers receive the row and the column of this place, and
    /// its new hero.
    /// </summary>
    public Notice<int, int, LocalHeroData?> OnFormationSettingChanged { get; } = new();

    /// <summary>
    /// Raised when a page puts a hero in an arena formation or removes one. Handlers receive the row and the column in <see
    /// cref="PvpFormationSetting"/>, and the hero who is there now. The hero is null if the place is empty now.
    /// </summary>
    public Notice<int, int, LocalHeroData?> OnPvpFormationSettingChanged { get; } = new();

    /// <summary>
    /// Raised when a place in <see cref="CityConstructHeros"/> has been set. Handlers receive the index of the place and its hero. The hero is null
    /// if the place is empty now.
    /// </summary>
    public Notice<int, LocalHeroData?> OnCityConstructHeroChanged { get; } = new();

    /// <summary>
    /// Raised when a place in <see cref="AdvGovernanceHeros"/> has been set. Handlers receive the index of the place and its hero. The hero is null
    /// if the place is empty now.
    /// </summary>
    public Notice<int, LocalHeroData?> OnAdvGovernanceHeroChanged { get; } = new();

    public LocalHeroData?[,] FormationSetting { get; } = new LocalHeroData?[FormationNumber, FormationMemberNumber];

    /// <summary>The row of <see cref="FormationSetting"/> with the formation that the player uses in battles.</summary>
    public int CurrentFormation { get; set; }

    /// <summary>
    /// The heroes who fight the monsters at a resource point. They come from a marching team, not from one of the player's formations.
    /// </summary>
    public LocalHeroData?[,] ResourceMonsterFmtSetting { get; } = new LocalHeroData?[1, FormationMemberNumber];

    /// <summary>The arena formations. Row 0 attacks, row 1 defends.</summary>
    public LocalHeroData?[,] PvpFormationSetting { get; } = new LocalHeroData?[PvpNumber, FormationMemberNumber];

    /// <summary>Number of the battlefield cell on which each hero of <see cref="PvpFormationSetting"/> starts.</summary>
    public int[,] PvpFormationPos { get; } = new int[PvpNumber, FormationMemberNumber];

    /// <summary>The heroes chosen for a quest in a city.</summary>
    public LocalHeroData?[] CityConstructHeros { get; } = new LocalHeroData?[FormationMemberNumber];

    /// <summary>The heroes chosen for a governance task.</summary>
    public LocalHeroData?[] AdvGovernanceHeros { get; } = new LocalHeroData?[FormationMemberNumber];

    /// <summary>Whether the server has sent the formations.</summary>
    public bool ReqFormation { get; private set; }

    public int BattleFormationIndex { get; set; }

    public void ChangeFormationSetting(int row, int column, LocalHeroData? hero)
    {
        FormationSetting[row, column] = hero;
        OnFormationSettingChanged.Raise(row, column, hero);
    }

    /// <summary>Puts a hero in an arena formation. If another hero is on the same battlefield cell, the new hero gets a free cell.</summary>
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

    /// <summary>Returns whether the hero is in a marching team or a formation, or is an adviser.</summary>
    public bool GetIsTeam(long uid) => TeamOf(uid) >= 0 || StandsIn(FormationSetting, uid) || StandsIn(PvpFormationSetting, uid) || IsAdviser(uid);

    private bool IsAdviser(long uid)
    {
        if (GetHeroByUid(uid) is not { } hero)
            return false;
        var heroClass = hero.BaseHeroData.Class;
        if (!FieldData.Exists(seat => seat.Heroclass == heroClass))
            return false;

        // The player can have several cards of the same hero, and the server doesn't say which of them is the adviser. Assume that it is the one with
        // the highest level.
        return GetHeroesByClass(heroClass).MaxBy(static card => card.HeroLevel) == hero;
    }

    /// <summary>Returns the index of the team with which the hero marches, or -1 if there is none.</summary>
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

    /// <summary>Returns whether the hero is in one of the formations.</summary>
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

    /// <summary>Returns whether any card of this hero is in a marching team or a formation.</summary>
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
