namespace Hufu.Game.World;

/// <summary>Finds the figures of the monsters that guard resource points.</summary>
public static class ResourceGuards
{
    extension(WorldData world)
    {
        /// <summary>Returns the figure of a resource monster; null if it is not on the map.</summary>
        public WorldMonster? GetResourceMonster(ulong enemyId) =>
            WorldMonsterManager.Instance?.GetWorldMonster(WorldMonster.MonsterType.RESOURCE_MONSTER, enemyId);
    }
}
