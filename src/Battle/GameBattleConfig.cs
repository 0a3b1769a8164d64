namespace Hufu.Battle;

/// <summary>Constants of field battles. Times are in seconds, distances in world units, chances from 0 to 1.</summary>
public static class GameBattleConfig
{
    // These constants control the action points (AP), which heroes spend on skills.
    public const float AP_RECOVER_TIME = 1;
    public const float AP_RECOVER_CHARM_RATIO = 0.03f;
    public const float MAX_AP = 125;
    public const int AP_PER_POINT = 25;
    public const float DAMAGE_AP_REWARD_RATE = 0;

    /// <summary>Minimum time between two passive skills of the same hero.</summary>
    public const float BATTLE_PASSIVE_SKILL_CD = 2;

    // These constants control the player's power, which is spent on ultimate skills.
    public const int MAX_POWER = 125;
    public const float POWER_RECOVER_TIME = 1;
    public const int POWER_RECOVER_VALUE = 1;
    public const float COMMON_PLAYER_SKILL_CD = 20;

    // The constants with ESCAPE in their names control how fighters, such as archers, back away from enemies that come near.
    public const float ESCAPE_SPEED_FACTOR = 0.9f;
    public const float DEFAULT_ESCAPE_RANGE = 60;
    public const float HERO_ESCAPE_RANGE = 60;
    public const float MAX_SOLDIER_ESCAPE_TIME = 12;
    public const float MAX_HERO_ESCAPE_TIME = 8;

    // A badly wounded hero passes part of the damage of each hit to a nearby soldier. These constants control when this happens and how much is
    // passed.
    public const float DAMAGE_APPORTION_START_RATIO = 0.4f;
    public const float MAX_DAMAGE_APPORTION_RANGE = 20;
    public const float DAMAGE_APPORTION_RATIO = 0.5f;

    // These constants control critical hits.
    public const float CRITICAL_RATE_LUCK_RATIO = 0.01f;
    public const float CRITICAL_DAMAGE_WISDOM_RATIO = 0;
    public const float CRITICAL_DAMAGE_STRENGTH_RATIO = 0;

    // LEGION_KILL_REWARD_BUFF_ID is the id of the buff that a legion gets for defeating another legion. The other two constants are for the visual
    // effects of buffs. If a legion has several buffs, their effects are shown one after the other, each for LEGION_BUFF_EFFECT_LOOP_TIME seconds.
    // Some buffs have an additional effect when they begin. This effect lasts LEGION_BUFF_APPEAR_EFFECT_TIME seconds.
    public const int LEGION_KILL_REWARD_BUFF_ID = 1000;
    public const float LEGION_BUFF_EFFECT_LOOP_TIME = 2;
    public const float LEGION_BUFF_APPEAR_EFFECT_TIME = 2;

    // These constants control the sounds of a battle. The first three are the chances that a sound is played. FIRST_CONTACT_TO_BATTLE_SOUND_DELAY is
    // the time in seconds from the first contact of the armies to the beginning of the battle noise. The last two constants prevent too many soldiers
    // from making the same sound, for example a cry. At most SOLDIER_SOUND_INSTANT_COUNT_LIMIT soldiers can make the same sound at once. After that,
    // no soldier makes this sound for SOLDIER_SOUND_MIN_INTERVAL seconds.
    public const float LEGION_ROAR_SOUND_OPPORTUNITY = 0.2f;
    public const float SOLDIER_DIE_SOUND_OPPORTUNITY = 0.4f;
    public const float SOLDIER_ELEPHANT_ATTACK_SOUND_OPPORTIUNITY = 0.5f;
    public const float FIRST_CONTACT_TO_BATTLE_SOUND_DELAY = 1;
    public const float SOLDIER_SOUND_MIN_INTERVAL = 0.3f;
    public const int SOLDIER_SOUND_INSTANT_COUNT_LIMIT = 3;

    // GAME_END_DELAY_RESULT_TIME is the number of seconds between the end of a battle and the announcement of the result. The other two constants are
    // the conditions for skipping the rest of a battle. The battle must have lasted at least BATTLE_SKIP_CD seconds. The player's legions must have
    // at least BATTLE_SKIP_SOLDIERS_DELTA_TIMES times as much health as the enemy's legions.
    public const float GAME_END_DELAY_RESULT_TIME = 2;
    public const float BATTLE_SKIP_CD = 10;
    public const float BATTLE_SKIP_SOLDIERS_DELTA_TIMES = 3;
}
