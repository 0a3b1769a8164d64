namespace Hufu.Game.World;

/// <summary>Finds the figures of those who guard the player's resource points.</summary>
public static class ResourceGuards
{
    extension(WorldData world)
    {
        /// <summary>The figure of one of the player's resource monsters; null when the map shows none.</summary>
        public WorldMonster? GetResourceMonster(ulong enemyId) =>
            WorldMonsterManager.Instance?.GetWorldMonster(WorldMonster.MonsterType.RESOURCE_MONSTER, enemyId);
    }
}
