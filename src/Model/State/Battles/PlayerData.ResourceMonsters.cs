/*
 * Applies the server's updates to the list of resource monsters: removals first, then additions
 * and changes, then one notice with the ids. Each added or changed monster also has its battle
 * requested. OnBattleAck looks the monster up by battle id, stores the enemies in it and raises
 * the notice again.
 */
using Hufu.Game.Core;
using Hufu.Game.Net;
using Shareproto;

namespace Hufu.Game.State;

/// <content>The monsters that guard resources near the camp.</content>
public sealed partial class PlayerData
{
    /// <summary>Raised when monsters have appeared, changed or disappeared. Handlers receive their ids.</summary>
    public Notice<List<ulong>> OnResourceMonsterChange { get; } = new();

    public List<ResourceMonsterData> ResourceMonsterData { get; } = [];

    public ResourceMonsterData? GetResourceMonsterData(ulong uid) =>
        ResourceMonsterData.Find(monster => monster.ResourceSoldier.Enemyid == uid);

    public ResourceMonsterData? GetResourceMonsterDataByBattleId(ulong battleId) =>
        ResourceMonsterData.Find(monster => monster.ResourceSoldier.Enemybattleid == battleId);

    private void OnResourceMonstersAck(NetMessage message)
    {
        if (Util.BodyOf<UpResourcesSoldiers>(message) is not { } update)
            return;
        var changed = new List<ulong>();
        foreach (var soldier in update.Delsoldier)
        {
            // An id that wasn't stored is not reported, so it alone raises no notice.
            if (ResourceMonsterData.RemoveAll(monster => monster.ResourceSoldier.Enemyid == soldier.Enemyid) > 0)
                changed.Add(soldier.Enemyid);
        }

        foreach (var soldier in update.Upsoldier)
        {
            TakeResourceMonster(soldier);
            changed.Add(soldier.Enemyid);
        }

        if (changed.Count > 0)
            OnResourceMonsterChange.Raise(changed);
    }

    private void TakeResourceMonster(ResourcesSoldier soldier)
    {
        // Swapping just the soldier keeps the known monster's ReachTeam, Distance and battle time.
        if (GetResourceMonsterData(soldier.Enemyid) is { } known)
            known.ResourceSoldier = soldier;
        else
            ResourceMonsterData.Add(new ResourceMonsterData(soldier));
        // Requested after storing, because OnBattleAck overwrites BattleEnemies if no monster has
        // the battle's id.
        NetHelper.reqBattle((long)soldier.Enemybattleid);
    }
}
