using Hufu.Game.Battles;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>The player's choice of a team for a battle: the selected team, its strength, and its unsaved changes.</summary>
public sealed class TeamChoice
{
    private const int ArenaAttackRow = 0;
    private const int ArenaDefenceRow = 1;

    private readonly bool isArena;
    private long?[] saved;

    public TeamChoice(EnterBattleData battle)
    {
        isArena = battle.IsPvpBattle;
        Row = battle.BattleType switch
        {
            EnterBattleType.PvpAttack => ArenaAttackRow,
            EnterBattleType.PvpDefense => ArenaDefenceRow,
            _ => Math.Clamp(Player.CurrentFormation, 0, Rows - 1),
        };
        saved = Uids();
    }

    public int Row { get; set; }

    public int Rows => Grid.GetLength(0);

    public FateTeamType Type => isArena ? FateTeamType.PVP : FateTeamType.PVE;

    public TroopPageType PageType => isArena ? TroopPageType.PVP : TroopPageType.PVE;

    /// <summary>The heroes of the selected team, leader first.</summary>
    public List<LocalHeroData> Heroes => [.. Enumerable.Range(0, PlayerData.FormationMemberNumber).Select(HeroAt).OfType<LocalHeroData>()];

    public int Soldiers => Heroes.ShownSoldiers(Type, Row);

    private LocalHeroData?[,] Grid => isArena ? Player.PvpFormationSetting : Player.FormationSetting;

    public LocalHeroData? HeroAt(int column) => Grid[Row, column];

    public int GetCurrentTeamPower() => Heroes.Sum(hero => hero.GetCurrentPowerOfBuff(Type, Row));

    public int GetCurTeamLeaderShip() => Heroes.Sum(static hero => hero.BaseHeroData.CaptainPoint);

    /// <summary>
    /// Returns the fates of the team's heroes, the active ones first. A fate is a bonus for having certain heroes in the same team. If several fates
    /// have the same <c>Fateclass</c>, only one of them is returned.
    /// </summary>
    public IEnumerable<(EffectFateData Fate, bool IsActive)> Fates() => Heroes
        .SelectMany(EffectData.Instance.GetFateBuffsData)
        .DistinctBy(static fate => fate.Fateclass)
        .Select(fate => (fate, isActive: EffectData.Instance.GetIsTeamIn(fate.HeroIds, Type, Row)))
        .OrderByDescending(static entry => entry.isActive);

    /// <summary>Sends the team to the server if it has changed. Returns false if the team can't fight, after telling the player why.</summary>
    public bool SubmitFormation()
    {
        var isFit = BattleEntry.CheckTeam(Heroes);
        if (isFit && CheckFormation())
            Save();
        return isFit;
    }

    /// <summary>Reverts unsaved changes to the selected arena team.</summary>
    public void DropChanges()
    {
        for (var column = 0; column < PlayerData.FormationMemberNumber; column++)
        {
            var uid = saved[Row * PlayerData.FormationMemberNumber + column];
            Player.ChangePvpFormationSetting(Row, column, uid == null ? null : Player.GetHeroByUid(uid.Value));
        }
    }

    private long?[] Uids() => [.. Grid.Cast<LocalHeroData?>().Select(static hero => hero?.UID)];

    private bool CheckFormation() => !saved.SequenceEqual(Uids()) || (!isArena && Player.CurrentFormation != Row);

    private void Save()
    {
        saved = Uids();
        if (isArena)
        {
            Player.BattleFormationIndex = Row;
            NetHelper.SetPvpHeroFormation(Row);
        }
        else
        {
            Player.CurrentFormation = Row;
            NetHelper.SetHeroFormation(Row);
        }
    }
}
