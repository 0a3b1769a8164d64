using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <content>The current battle. The pages that lead to it set these values; the battle, its result page and the world read them. Only its id and its
/// scene are kept when the player enters the game again.</content>
public sealed partial class PlayerData
{
    /// <summary>Raised with the result code when the server has answered the report of a battle.</summary>
    public Notice<ErrorCode> OnBattleEnd { get; } = new();

    /// <summary>Raised with the id of a battle when its enemies have been received.</summary>
    public Notice<long> OnBattleInfoChange { get; } = new();

    public long BattleId { get; set; }

    public int BattleSceneId { get; set; }

    /// <summary>The server's type of the battle; 1 in the arena.</summary>
    public int BattleType { get; set; }

    public int BattleTeamId { get; set; }

    public string BattleName { get; set; } = "";

    public List<BattleEnemy> BattleEnemies { get; } = [];

    public int[] EnemyBuffIds { get; private set; } = [];

    public int EnemyTitleId { get; set; }

    /// <summary>The hero classes that an arena opponent has collected in their atlas.</summary>
    public int[] EnemyAtlas { get; set; } = [];

    /// <summary>The bonuses that the guild of an arena opponent gives to all their heroes.</summary>
    public IReadOnlyList<CommonEffect> EnemyEffects { get; set; } = [];

    /// <summary>The team that fights the monsters that guard a resource.</summary>
    public LocalTeamInfo? ResourceMonsTeamInfo { get; set; }

    public int OpponentIcon { get; set; }

    public string OpponentName { get; set; } = "";

    /// <summary>Whether the computer controls the player's side.</summary>
    public bool IsAutoControl { get; set; }

    /// <summary>Whether the battle is part of a series.</summary>
    public bool IsContinuousBattle { get; set; }

    /// <summary>Whether the player won the last battle.</summary>
    public bool BattleResult { get; set; }

    /// <summary>The type of target that the player's figure on the map is moving to. The next two properties contain the target's id.</summary>
    public TargetType TargetType { get; set; }

    public int TargetCityId { get; set; }

    public long TargetMonsterId { get; set; }

    /// <summary>Id of the city that shows an effect when the player arrives; 0 for none.</summary>
    public int IsShowCitysfx { get; set; }

    /// <summary>The award of a time-limited battle, until a page has shown it.</summary>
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
