/*
 * Describes one event of the war history from the player's point of view and turns it into a
 * sentence. In both kinds of event, force1 is the attacker and force2 the defender. The two side
 * checks compare these with the player's force, and together with IsCapture they decide the icon
 * and the RecordType. SerializeToString then picks the text that belongs to that type, and
 * WarRecordRow displays the result.
 */
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Wars;

/// <summary>An entry in the history of wars: a declaration of war or the capture of a city.</summary>
/// <param name="recordTime">Unix time in seconds.</param>
public readonly record struct WarRecord(long recordTime, int force1, int force2, int city1, int city2, string guildName1, string guildName2)
{
    /// <summary>Whether the entry is about the capture of a city.</summary>
    public bool IsCapture { get; init; }

    /// <summary>Whether the event happened today.</summary>
    public bool isToday { get; init; } = Util.ConvertDateTime(recordTime).Date == Timer.Now.Date;

    public bool isAttackSide => force1 == Player.ForceId;

    /// <summary>
    /// True for either side, so it follows from isAttackSide but not the other way round.
    /// </summary>
    public bool isMyForce => isAttackSide || force2 == Player.ForceId;

    /// <summary>
    /// Serves as an index into the icons of WarRecordRow, so the values must match the order of
    /// that array. Declarations of war share 0, whoever is involved.
    /// </summary>
    public int iconType => (IsCapture, isMyForce) switch
    {
        (false, _) => 0,
        (true, true) => 1,
        (true, false) => 2,
    };

    /// <summary>
    /// If the player belongs to force 2 and force 1 captures a city from it, the checks give (true,
    /// false, true): occupyMyCity. Where the player attacks, isMyForce is true as well and needn't
    /// be tested.
    /// </summary>
    public WorldWarRecordType RecordType => (IsCapture, isAttackSide, isMyForce) switch
    {
        (true, true, _) => WorldWarRecordType.occupyEnemyCity,
        (true, false, true) => WorldWarRecordType.occupyMyCity,
        (true, false, false) => WorldWarRecordType.otherForce,
        (false, true, _) => WorldWarRecordType.startWarMy,
        (false, false, true) => WorldWarRecordType.startWarEnemy,
        (false, false, false) => WorldWarRecordType.startOtherToOther,
    };

    public string SerializeToString()
    {
        var attacker = Country(force1);
        var defender = Country(force2);
        var from = WarNames.City(city1);
        var city = WarNames.City(city2);
        var attackers = Guild(guildName1);
        var defenders = Guild(guildName2);
        // The order of the arguments must fit the placeholders of each text. Declarations begin
        // with the attacker and name the city of origin; captures that involve the player's force
        // begin with the defender. Captures between other forces leave out the defender's guild.
        return RecordType switch
        {
            WorldWarRecordType.startOtherToOther => Util.Fill("LOC_UI_WARLOG_START_OTHER_TO_OTHER", attacker, attackers, from, defender, city),
            WorldWarRecordType.startWarMy => Util.Fill("LOC_UI_WARLOG_STARTWAR_MY", attacker, attackers, from, defender, city),
            WorldWarRecordType.startWarEnemy => Util.Fill("LOC_UI_WARLOG_STARTWAR_ENEMY", attacker, attackers, from, defender, city),
            WorldWarRecordType.occupyMyCity => Util.Fill("LOC_UI_WARLOG_OCCUPY_MY_CITY", defender, defenders, city, attacker, attackers),
            WorldWarRecordType.occupyEnemyCity => Util.Fill("LOC_UI_WARLOG_OCCUPY_ENEMY_CITY", defender, defenders, city, attacker, attackers),
            _ => Util.Fill("LOC_UI_WARLOG_OCCUPY_OTHER_FORCE", attacker, attackers, defender, city),
        };
    }

    /// <summary>
    /// A force without a row in the table gets a fixed fallback name.
    /// </summary>
    private static string Country(int force) =>
        ForceForceTable.Instance.findById(force) is { } row ? $"{row.Color}{Util._T(row.Name)}[-]" : Util._T("LOC_UI_HEROLIST_HERO_FORCE_QUN");

    /// <summary>
    /// Without a guild the whole phrase is dropped, not just the name.
    /// </summary>
    private static string Guild(string name) => name.Length == 0 ? "" : Util.Fill("LOC_UI_WARLOG_GUILD_NAME", name);
}
