/*
 * Turns resource, guard and building types into translated texts or picture names, counts a
 * monster's soldiers, and decides which siege map blocks a soldier type can enter. The lookups
 * keep no state and answer an unlisted value with a fallback instead of an exception. Names and
 * descriptions of resources build their text keys through ResourceKey, while output names and
 * icons have switches of their own. A new resource type therefore has to be added to several
 * switches.
 */
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>Names and icons of resources, of the monsters that guard them, and of buildings on siege maps.</content>
public static partial class Util
{
    public static string GetResourceOutputByType(ResourceType type) => type switch
    {
        ResourceType.RESOURCE_PROVISIONS => _T("LOC_UI_COMMON_PROVISIONS"),
        ResourceType.RESOURCE_WOOD => _T("LOC_UI_COMMON_WOOD"),
        ResourceType.RESOURCE_STONE => _T("LOC_UI_COMMON_STONE"),
        ResourceType.RESOURCE_IRON => _T("LOC_UI_COMMON_IRON"),
        _ => "",
    };

    /// <summary>
    /// Gives the same text as the output, such as wood, and not the LOC_UI_RESOURCE name that
    /// GetResourceNameByType looks up. A number outside the enum survives the cast and ends as an
    /// empty text.
    /// </summary>
    public static string GetResourceName(int type) => GetResourceOutputByType((ResourceType)type);

    public static string GetResourceNameByType(int type) => ResourceKey((ResourceType)type) is { } key ? _T($"LOC_UI_RESOURCE_{key}_NAME") : "";

    public static string GetResourceDescByType(ResourceType type) => ResourceKey(type) is { } key ? _T($"LOC_UI_RESOURCE_{key}_DESC") : "";

    public static string GetResourceIconByType(ResourceType type) => type switch
    {
        ResourceType.RESOURCE_PROVISIONS => "Provisions",
        ResourceType.RESOURCE_WOOD => "Wood",
        ResourceType.RESOURCE_STONE => "Stone",
        ResourceType.RESOURCE_IRON => "Iron",
        _ => "",
    };

    /// <summary>
    /// Unlike the neighbouring lookups, an unlisted number gives the untranslated word "Error", not
    /// an empty text.
    /// </summary>
    public static string GetResourceEnemyType(int type) => type switch
    {
        0 => _T("LOC_ENEMYTEAM_NAME_12"),
        1 => _T("LOC_UI_RESOURCEMONSTERINFO_ROVING_BANDITS"),
        2 => _T("LOC_UI_RESOURCEMONSTERINFO_BANDITS"),
        3 => _T("LOC_NPC_NAME_54"),
        _ => "Error",
    };

    public static string GetResSprNameByType(int type) => type switch
    {
        0 => "StaminaButton",
        1 => "WoodButton",
        2 => "StoneButton",
        3 => "IconButton",
        _ => "",
    };

    /// <summary>Returns how many soldiers a monster has.</summary>
    /// <param name="isMax">True to include the soldiers that it has lost.</param>
    public static int GetResourceSoldierNum(ResourceMonsterData? monster, bool isMax)
    {
        var sum = 0;
        // A null monster, or one without battle data, counts as having no enemies, so the result
        // is 0.
        foreach (var enemy in monster?.ResourceBattleData?.Enemys ?? [])
        {
            var hero = new LocalHeroData();
            hero.InitFromBattleEnemy(enemy);
            var soldiers = hero.GetCurrentFourPropertiesOfBuff(FourPropertiesType.TYPE_SOLDIERS, FateTeamType.None, -1);
            // The cast drops the fraction for each enemy separately, before adding.
            sum += isMax ? soldiers : (int)((1 - enemy.SoldierHp) * soldiers);
        }

        return sum;
    }

    /// <summary>
    /// The switch only picks the key, and _T translates it once at the end. Types without their own
    /// case, such as BARRIER_TREE_1, get the NONE text.
    /// </summary>
    public static string GetBuildingName(WorldWarSceneBuildingType type) => _T(type switch
    {
        WorldWarSceneBuildingType.BASE => "LOC_WORLD_WAR_SCENE_BUILDING_BASE",
        WorldWarSceneBuildingType.STRONGHOLD => "LOC_WORLD_WAR_SCENE_BUILDING_STRONGHOLD",
        WorldWarSceneBuildingType.BARN => "LOC_WORLD_WAR_SCENE_BUILDING_BARN",
        WorldWarSceneBuildingType.BARRACK => "LOC_WORLD_WAR_SCENE_BUILDING_BARRACK",
        WorldWarSceneBuildingType.TOWER => "LOC_WORLD_WAR_SCENE_BUILDING_TOWER",
        WorldWarSceneBuildingType.SPAWNPOINT => "LOC_WORLD_WAR_SCENE_BUILDING_SPAWNPOINT",
        WorldWarSceneBuildingType.CATAPULT => "LOC_WORLD_WAR_SCENE_BUILDING_CATAPULT",
        _ => "LOC_WORLD_WAR_SCENE_BUILDING_NONE",
    });

    /// <summary>Returns whether soldiers of a certain type can enter a block of a siege map.</summary>
    /// <param name="terrain">The terrain of the block.</param>
    /// <param name="building">The building on the block.</param>
    public static bool CanWalkOn(SoldierType soldiers, WorldWarSceneTerrainType terrain, WorldWarSceneBuildingType building)
    {
        var isOnFoot = soldiers is SoldierType.SOLDIER_ARCHER or SoldierType.SOLDIER_CROSSBOWMAN
            or SoldierType.SOLDIER_INFANTRY or SoldierType.SOLDIER_SWORD_SHIELD;
        // Only elephants cross rivers and only foot soldiers enter woods. Unlisted terrain,
        // including NONE, blocks everyone.
        var isPassable = terrain switch
        {
            WorldWarSceneTerrainType.NORMAL or WorldWarSceneTerrainType.HILL => true,
            WorldWarSceneTerrainType.RIVER => soldiers == SoldierType.SOLDIER_ELEPHANT,
            WorldWarSceneTerrainType.WOODS => isOnFoot,
            _ => false,
        };
        // The tree barrier stops all but foot soldiers, whatever the terrain: an elephant can
        // enter a river block, but not if the barrier stands on it.
        return isPassable && (isOnFoot || building != WorldWarSceneBuildingType.BARRIER_TREE_1);
    }

    /// <summary>
    /// Returns the middle part of a text key: WOOD leads to LOC_UI_RESOURCE_WOOD_NAME. Null tells
    /// callers to return an empty text instead of looking up an incomplete key.
    /// </summary>
    private static string? ResourceKey(ResourceType type) => type switch
    {
        ResourceType.RESOURCE_PROVISIONS => "PROVISIONS",
        ResourceType.RESOURCE_WOOD => "WOOD",
        ResourceType.RESOURCE_STONE => "STONE",
        ResourceType.RESOURCE_IRON => "IRON",
        _ => null,
    };
}
