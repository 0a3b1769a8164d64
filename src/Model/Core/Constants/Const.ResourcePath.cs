/*
 * Supplies the text from which asset locations are built. Values that end in a slash are folder
 * prefixes, so a caller has to append an asset name, while values without one are complete and are
 * used as they stand. All of them are compile-time constants, so a changed value reaches another
 * assembly only when that assembly is compiled again. The compiler checks none of these strings
 * against the assets, so a folder that is renamed on one side only shows up when something is
 * loaded.
 */
namespace Hufu.Game.Core;

public static partial class Const
{
    /// <summary>Folders (with a trailing slash) and paths of pictures, models and effects.</summary>
    public static class ResourcePath
    {
        public const string ACTIVITY = "Activity/";
        public const string BattleMap = "BattleMap/";
        public const string CHARACTER = "Character/";
        public const string HERO_HEAD = "HeroHead/";
        /// <summary>
        /// The folder is named after backgrounds, not after events, so search for the value as well
        /// as for the constant when assets move.
        /// </summary>
        public const string ADV_EVENT = "ADV_Background/";
        public const string ACTIVITY_UI = "s_UI_ActivityTexturess/";
        public const string CHARACTER_PAINT = "s_UI_CharacterPaint/";
        public const string CHARACTER_PAINT_MASK = "s_UI_CharacterPaintMask/";
        public const string EFFECT_CARDS = "s_EffectCards/";
        public const string GAMETIP = "s_UI_GameTipTexture/";
        public const string PROP = "UI_Prop/";
        public const string WEAPON = "UI_Weapon/";
        public const string WEAPON_EFFECT_MATERIAL = "s_UI_Weapon_Material/";
        public const string WEAPON_SFX_BASE = "UI_WeaponSfxBase/";
        public const string WEAPON_EFF = "UI_WeaponEff/";
        public const string QUESTPAINT = "UI_QuestPaint/";
        public const string QUESTICON = "UI_QuestIcon/";
        public const string WORLD_WAR_LIST = "s_UI_MiniWorldWarList/";
        public const string WORLDOBJECTIVES = "UI_WorldObjectives/";
        public const string FEAST = "UI_Feast/";
        public const string GIFT = "UI_GiftActivity/";
        public const string LIMITEVENT = "UI_LimitEvent/";
        public const string RANK = "UI_Rank/";
        public const string RESOURCE = "UI_Resource/";
        public const string RECHARGE = "UI_Recharge/";
        public const string TITLE_BONUS = "UI_TitleBonus/";
        public const string CITY = "City/";
        public const string TUTORIAL = "Tutorial/";
        /// <summary>
        /// UI/ and UI_Panel/ are separate folders; neither prefix can be built from the other.
        /// </summary>
        public const string UI_PREFAB = "UI/";
        public const string UI_PANEL = "UI_Panel/";
        public const string MODEL = "s_Model/";
        public const string Anim = "s_HeroAnim/";
        /// <summary>
        /// Differs from WEAPON only in letter case, yet leads to s_Login_Weapon/ instead of
        /// UI_Weapon/. Both compile in the same place, so check the case when editing.
        /// </summary>
        public const string Weapon = "s_Login_Weapon/";
        public const string VS = "s_VS_Weapon/";
        public const string UI_CITY_BUILDING_BACKGROUND = "s_UI_BackgroundTexture/";
        /// <summary>
        /// Complete path, equal to CHARACTER followed by WorldMonster1. The folder is written out
        /// again in each of the six monster paths, so changing CHARACTER does not move them.
        /// </summary>
        public const string MONSTER_1 = "Character/WorldMonster1";
        public const string MONSTER_2 = "Character/WorldMonster2";
        public const string MONSTER_3 = "Character/WorldMonster3";
        public const string MONSTER_4 = "Character/WorldMonster4";
        public const string MONSTER_5 = "Character/WorldMonster5";
        public const string MONSTER_6 = "Character/WorldMonster6";
        public const string WORLD_WAR_SCENE_BASE = "WorldWar/WorldWarSceneBase";
        public const string WORLD_WAR_SCENE_STRONGHOLD = "WorldWar/WorldWarSceneStronghold";
        public const string WORLD_WAR_SCENE_BARN = "WorldWar/WorldWarSceneBarn";
        public const string WORLD_WAR_SCENE_BARRACK = "WorldWar/WorldWarSceneBarrack";
        public const string WORLD_WAR_SCENE_TOWER = "WorldWar/WorldWarSceneTower";
        public const string WORLD_WAR_SCENE_TOWER_ARROW = "WorldWar/WorldWarSceneTowerArrow";
        public const string WORLD_WAR_SCENE_SPAWNPOINT = "WorldWar/effect_bornpoint_N1_pfb";
        public const string WORLD_WAR_SCENE_SPAWNPOINT_ENEMY = "WorldWar/effect_bornpoint_enemy_N1_pfb";
        /// <summary>
        /// The number counts the barrier kinds and is not the one in the asset name: barrier 3 is
        /// WorldWarSceneTree1, for example.
        /// </summary>
        public const string WORLD_WAR_SCENE_BARRIER_1 = "WorldWar/WorldWarSceneRock1";
        public const string WORLD_WAR_SCENE_BARRIER_2 = "WorldWar/WorldWarSceneRock2";
        public const string WORLD_WAR_SCENE_BARRIER_3 = "WorldWar/WorldWarSceneTree1";
        public const string WORLD_WAR_SCENE_BARRIER_4 = "WorldWar/WorldWarSceneZhaLan1";
        public const string WORLD_WAR_SCENE_BARRIER_5 = "WorldWar/WorldWarSceneMountain1";
        public const string TECHICON = "UI_TechIcon/";
    }
}
