using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Battles;

/// <summary>
/// Takes the player from the world to a battlefield: asks the server for the opponents, stores them in PlayerData and loads the scene.
/// </summary>
public static class BattleEntry
{
    public static int LeadershipLimit => PlayerCaptainPointTable.Instance.findByLevel(Player.PlayerLevel)?.CaptainPoint ?? 0;

    /// <summary>Returns false, and shows the reason, if a team is empty or costs more command points than the player has.</summary>
    public static bool CheckTeam(IReadOnlyCollection<LocalHeroData> heroes)
    {
        if (heroes.Count > 0 && heroes.Sum(static hero => hero.BaseHeroData.CaptainPoint) <= LeadershipLimit)
            return true;
        MenuHelper.ShowMessageBoxPage(Util._T(heroes.Count == 0 ? "LOC_UI_FORMATION_SETTING_EMPTY" : "LOC_UI_FORMATION_SETTING_OVERLIMITNUM"));
        return false;
    }

    /// <summary>Asks the server to start a battle and stores its reply in PlayerData.</summary>
    /// <param name="opened">Called with the reply, even if the page has closed, because the player has already paid for the battle.</param>
    public static void Open(long battleId, int formation, int battleType, Action<BattleStartAck> opened)
    {
        var request = new ReqBattleStart { BattleId = (ulong)battleId, Formation = (uint)formation, Battletype = (uint)battleType };
        MenuManager.Instance.Ask(MessageId.ReqBattleStart, request, (BattleStartAck reply) =>
        {
            Take(reply, battleType);
            opened(reply);
        }, static _ => Player.TutorialIdOfBattle = 0);
    }

    /// <summary>Loads a random battlefield for the battle that <see cref="Open"/> has stored in PlayerData.</summary>
    public static void StartBattle(long battleId, bool isContinuous)
    {
        var scene = BattleSceneBattleSceneTable.Instance.random(Player.BattleType);
        Player.BattleId = battleId;
        Player.IsContinuousBattle = isContinuous;
        Player.BattleSceneId = scene.ID;
        LevelLoader.LoadBattleLevel(scene.Name);
    }

    /// <summary>Starts a troop's fight against the monsters that guard a resource. The troop fights with the soldiers it has left.</summary>
    public static void FightGuard(int teamIndex, ulong battleId)
    {
        if (Player.TeamSetting[teamIndex] is not { } team)
            return;
        for (var slot = 0; slot < team.Team.Length; slot++)
        {
            var hero = Player.ResourceMonsterFmtSetting[0, slot] = team.Team[slot]?.ShallowClone();
            hero?.SoldierLostHp = 1 - (float)team.CurrentSoldiers[slot] / Math.Max(1, team.TotalSoldiers[slot]);
        }

        Player.BattleFormationIndex = teamIndex;
        Player.ResourceMonsTeamInfo = team;
        if (battleId != 0)
            Open((long)battleId, 0, ServerBattleType.ResourceMonster, static reply => StartBattle((long)reply.BattleId, isContinuous: true));
    }

    private static void Take(BattleStartAck reply, int battleType)
    {
        var isArena = battleType == ServerBattleType.Arena;
        Player.BattleType = battleType;
        Player.IsAutoControl = isArena;
        Player.BattleTeamId = (int)reply.TeamId;
        Player.BattleEnemies.Clear();
        Player.BattleEnemies.AddRange(reply.Enemys);
        Player.EnemyTitleId = (int)reply.Title;
        Player.EnemyAtlas = [.. reply.Atlashero.Select(static id => (int)id)];
        Player.EnemyEffects = reply.Effs;
        Player.SetBattleEnemyBuffs(reply.Buffvec);
        if (!isArena && reply.Enemys is [var first, ..] && EnemyEnemyTable.Instance.findById((int)first.Id) is { } leader)
        {
            Player.OpponentName = Util._T(leader.Name1);
            Player.OpponentIcon = leader.PaintID;
        }
    }
}
