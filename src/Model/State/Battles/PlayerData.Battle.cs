using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <content>
/// The battle at hand: the pages that lead to it write, the battle, its result and the world read. Only its id and its scene
/// outlast a new game entry.
/// </content>
public sealed partial class PlayerData
{
    /// <summary>The server has answered the report of a battle; tells whether it has taken it.</summary>
    public Notice<ErrorCode> OnBattleEnd { get; } = new();

    /// <summary>Tells the battle whose enemies are now known.</summary>
    public Notice<long> OnBattleInfoChange { get; } = new();

    public long BattleId { get; set; }

    public int BattleSceneId { get; set; }

    /// <summary>The server's kind of battle; 1 in the arena.</summary>
    public int BattleType { get; set; }

    public int BattleTeamId { get; set; }

    public string BattleName { get; set; } = "";

    public List<BattleEnemy> BattleEnemies { get; } = [];

    public int[] EnemyBuffIds { get; private set; } = [];

    public int EnemyTitleId { get; set; }

    /// <summary>The hero classes in the atlas of an opponent in the arena.</summary>
    public int[] EnemyAtlas { get; set; } = [];

    /// <summary>What the guild of an opponent in the arena gives all his heroes.</summary>
    public IReadOnlyList<CommonEffect> EnemyEffects { get; set; } = [];

    /// <summary>The troop that fights the guard of some resources.</summary>
    public LocalTeamInfo? ResourceMonsTeamInfo { get; set; }

    public int OpponentIcon { get; set; }

    public string OpponentName { get; set; } = "";

    /// <summary>The player's side fights on its own.</summary>
    public bool IsAutoControl { get; set; }

    /// <summary>The battle is one of a series.</summary>
    public bool IsContinuousBattle { get; set; }

    /// <summary>The last battle was won.</summary>
    public bool BattleResult { get; set; }

    /// <summary>What the player's figure on the map marches to, as are the next two.</summary>
    public TargetType TargetType { get; set; }

    public int TargetCityId { get; set; }

    public long TargetMonsterId { get; set; }

    /// <summary>The city in which the arrival is to be celebrated.</summary>
    public int IsShowCitysfx { get; set; }

    /// <summary>What a battle for a limited time has brought, until the page has shown it.</summary>
    public Award? LimitEventAward { get; set; }

    public void SetBattleEnemyBuffs(IEnumerable<uint> buffs) => EnemyBuffIds = [.. buffs.Select(static buff => (int)buff)];

    private void OnLimitEventAward(NetMessage message)
    {
        if (message.Error == ErrorCode.NoError)
            LimitEventAward = message.GetData<GiveAward>()!.Award;
    }

    private void OnBattleAck(NetMessage message)
    {
        if (Util.BodyOf<BattleAck>(message) is not { } battle)
            return;
        if (GetResourceMonsterDataByBattleId(battle.BattleId) is { } monster)
        {
            monster.ResourceBattleData = battle;
            OnResourceMonsterChange.Raise([monster.ResourceSoldier.Enemyid]);
            return;
        }

        BattleTeamId = (int)battle.TeamId;
        BattleEnemies.Clear();
        BattleEnemies.AddRange(battle.Enemys);
        OnBattleInfoChange.Raise((long)battle.BattleId);
    }

    private void OnBattleEndAck(NetMessage message)
    {
        if (Util.BodyOf<BattleEndAck>(message) is { } end)
            TakeBattleEnd(end);
        OnBattleEnd.Raise(message.Error);
    }

    private void TakeBattleEnd(BattleEndAck end)
    {
        PvpOldRank = (int)end.Oldrank;
        PvpNewRank = (int)end.Newrank;
        if (GetResourceMonsterDataByBattleId(end.BattleId) is not { } monster)
            return;
        if (end.Victory)
            monster.ReachTeam.Clear();
        else if (monster.ReachTeam.Count > 0)
            monster.ReachTeam.RemoveAt(0);
        if (monster.ReachTeam.Count > 0)
            monster.RestartBattleTime();
        NamedEvents.Send(Const.UIEvents.ON_UPDATE_MAINUI_RESOURCEMONSTERBATTLE);
    }
}
