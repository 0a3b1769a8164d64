using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.State;
using Shareproto;

namespace Hufu.Pages.Battle;

/// <summary>
/// Describes a battle: both sides, their positions, and the kind of battle. The data is copied from <c>PlayerData</c> when the battle begins. After a
/// lost connection, the game creates a new <c>PlayerData</c>, which no longer contains this data.
/// </summary>
public sealed class BattlePlan
{
    private const int NoPlace = -1;

    /// <summary>Indexes of the player's team slots that contain a hero.</summary>
    private readonly List<int> columns = [];

    /// <summary>The key under which this team's positions are saved.</summary>
    private readonly int saveIndex;

    public BattlePlan(PlayerData player)
    {
        BattleId = player.BattleId;
        BattleType = player.BattleType;
        SceneId = player.BattleSceneId;
        TutorialId = player.TutorialIdOfBattle;
        IsContinuous = player.IsContinuousBattle;
        IsAutoControl = player.IsAutoControl;
        OpponentName = player.OpponentName;
        OpponentIcon = player.OpponentIcon;
        GuidePage = NormalBattleLogic.GuidePageOf(TutorialId, player.TutorialType);
        BestRank = player.PvpHighestRank;
        (var grid, var row, saveIndex) = BattleType switch
        {
            ServerBattleType.ResourceMonster => (player.ResourceMonsterFmtSetting, 0, player.BattleFormationIndex + Const.ResourceSoldierBattleFormationIndex),
            ServerBattleType.Arena => (player.PvpFormationSetting, 0, player.BattleFormationIndex + Const.PvpBattleFormationIndex),
            _ => (player.FormationSetting, player.CurrentFormation, player.CurrentFormation),
        };
        setupBattleFormation(grid, row, player.GetOrAddBattleSceneFormation(saveIndex));
        EffectData.Instance.UpdateHeroBuffData(Formations);
        if (BattleType == ServerBattleType.ResourceMonster && player.ResourceMonsTeamInfo is { } troop)
            Soldiers.AddRange(columns.Select(column => (troop.CurrentSoldiers[column], troop.TotalSoldiers[column])));
        foreach (var enemy in player.BattleEnemies)
            AddOpponent(enemy, player);
        for (var i = 0; i < Opponents.Count && IsArena; i++)
            EffectData.Instance.AddFateEffect(Opponents, i, isEnemy: true);
    }

    /// <summary>The server's id of the battle. Negative if the server doesn't know about the battle.</summary>
    public long BattleId { get; }

    public int BattleType { get; }

    public int SceneId { get; }

    /// <summary>The tutorial step that this battle belongs to; 0 for none.</summary>
    public int TutorialId { get; }

    /// <summary>The page that teaches the player during this battle; null if there is none.</summary>
    public string? GuidePage { get; }

    public bool IsTutorial => TutorialId > 0;

    public bool IsArena => BattleType == ServerBattleType.Arena;

    /// <summary>Whether the enemy keeps its losses if the player loses the battle and tries again.</summary>
    public bool IsContinuous { get; }

    /// <summary>True if the player only watches and can't give orders.</summary>
    public bool IsAutoControl { get; }

    public string OpponentName { get; }

    public int OpponentIcon { get; }

    /// <summary>The player's best arena rank before this battle; 0 for none.</summary>
    public int BestRank { get; }

    /// <summary>The player's heroes in the order of their legions.</summary>
    public List<LocalHeroData> Formations { get; } = [];

    public List<int> FormationPositions { get; } = [];

    /// <summary>The number of soldiers of each hero. Only filled for a battle against the guards of a resource point.</summary>
    public List<(int Current, int Total)> Soldiers { get; } = [];

    public List<LocalHeroData> Opponents { get; } = [];

    public List<int> OpponentPositions { get; } = [];

    /// <summary>
    /// Saves where the player has placed their heroes on the battlefield. In the next battle of the same team, the heroes start at these positions.
    /// </summary>
    public void SaveSceneFormation(IReadOnlyList<int> places)
    {
        var saved = Player.GetOrAddBattleSceneFormation(saveIndex).Positions;
        Array.Fill(saved, NoPlace);
        foreach (var (column, place) in columns.Zip(places))
            saved[column] = place;
        Player.SaveBattleConfigData();
    }

    private static int FindEmptyPosition(BattleSceneFormation saved) => Enumerable.Range(0, saved.Positions.Length).First(place => !saved.Exists(place));

    private void setupBattleFormation(LocalHeroData?[,] grid, int row, BattleSceneFormation saved)
    {
        for (var column = 0; column < grid.GetLength(1); column++)
        {
            if (grid[row, column] == null)
                saved.Positions[column] = NoPlace;
            else
                columns.Add(column);
        }

        foreach (var column in columns)
        {
            if (saved.Positions[column] == NoPlace)
                saved.Positions[column] = FindEmptyPosition(saved);
            Formations.Add(grid[row, column]!);
            FormationPositions.Add(saved.Positions[column]);
        }
    }

    private void AddOpponent(BattleEnemy enemy, PlayerData player)
    {
        if (EnemyHeroes.GenerateOpponentHero(enemy) is not { } hero)
            return;
        Opponents.Add(hero);
        OpponentPositions.Add((int)enemy.Formation);
        if (!IsArena)
            return;
        var effects = EffectData.Instance;
        effects.SetBuffToHero(hero, player.EnemyBuffIds);
        effects.AddTitleEffect(hero, player.EnemyTitleId);
        effects.AddAtlasEffect(hero, player.EnemyAtlas);
        effects.AddEnemyGuildTechAndGodSoliderEffect(hero, player.EnemyEffects);
        effects.AddEnemyGuildTechAndGodSoliderEffect(hero, enemy.Effs);
    }
}
