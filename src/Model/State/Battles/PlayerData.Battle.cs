using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <content>The current battle. Pages set these values before they start the battle. The battle, its result page and the world map read
/// them.</content>
public sealed partial class PlayerData
{
    /// <summary>Raised when the server has answered the report of a battle. Handlers receive the result code of the reply.</summary>
    public Notice<ErrorCode> OnBattleEnd { get; } = new();

    /// <summary>
    /// Raised when the enemies of a battle have been received. Handlers receive the id of the battle. For battles against monsters that guard a
    /// resource, <see cref="OnResourceMonsterChange"/> is raised instead.
    /// </summary>
    public Notice<long> OnBattleInfoChange { get; } = new();

    public long BattleId { get; set; }

    public int BattleSceneId { get; set; }

    /// <summary>Type of the battle. The possible values are the constants of <c>ServerBattleType</c>.</summary>
    public int BattleType { get; set; }

    public int BattleTeamId { get; set; }

    public string BattleName { get; set; } = "";

    public List<BattleEnemy> BattleEnemies { get; } = [];

    public int[] EnemyBuffIds { get; private set; } = [];

    public int EnemyTitleId { get; set; }

    /// <summary>
    /// Ids of the heroes that the opponent in the arena has activated in their atlas (a catalog of all heroes). Each activated hero gives a bonus to
    /// the opponent's heroes.
    /// </summary>
    public int[] EnemyAtlas { get; set; } = [];

    /// <summary>In the arena, the bonuses that the opponent's heroes get from their guild.</summary>
    public IReadOnlyList<CommonEffect> EnemyEffects { get; set; } = [];

    /// <summary>The player's team in a battle against monsters that guard a resource.</summary>
    public LocalTeamInfo? ResourceMonsTeamInfo { get; set; }

    public int OpponentIcon { get; set; }

    public string OpponentName { get; set; } = "";

    /// <summary>Whether the computer controls the player's heroes.</summary>
    public bool IsAutoControl { get; set; }

    /// <summary>Whether this is one of several battles that follow each other.</summary>
    public bool IsContinuousBattle { get; set; }

    /// <summary>Whether the player won the last battle.</summary>
    public bool BattleResult { get; set; }

    /// <summary>
    /// The type of target to which the player is travelling on the map. <see cref="TargetCityId"/> or <see cref="TargetMonsterId"/> contains its id.
    /// </summary>
    public TargetType TargetType { get; set; }

    public int TargetCityId { get; set; }

    public long TargetMonsterId { get; set; }

    /// <summary>
    /// Id of the city to mark with a circle on the map; 0 for none. Set when a quest or an adventure sends the player to a city. The circle appears
    /// when the player has arrived and the city's menu opens.
    /// </summary>
    public int IsShowCitysfx { get; set; }

    /// <summary>The award that the player has won in a duel, or in a battle of a timed activity. Null after a page has shown it.</summary>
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
