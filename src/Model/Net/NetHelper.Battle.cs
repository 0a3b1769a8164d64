/*
 * Builds the requests for ordinary battles, the arena, duels and invasions. They all go out
 * through send without a callback, so a caller gets no answer from these methods. An id ties the
 * steps of a fight together: reqBattleStart and reqBattleEnd carry the id of the battle, and the
 * ready, attack and choice requests of a duel carry the id of the duel. Ids that the client holds
 * as long are cast to ulong, the type of the message fields.
 */
using Google.Protobuf;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.Net;

/// <content>Requests for battles, the arena, duels and invasions.</content>
public static partial class NetHelper
{
    public static void reqBattle(long battleUid) => send(MessageId.ReqBattle, new ReqBattle { BattleId = (ulong)battleUid });

    public static void reqBattleStart(long battleUid, int formation, int battleType) =>
        send(MessageId.ReqBattleStart, new ReqBattleStart
        {
            BattleId = (ulong)battleUid,
            Formation = (uint)formation,
            Battletype = (uint)battleType,
        });

    /// <summary>
    /// The enemies, team and log are cloned because protobuf messages can be changed, and
    /// NetConnection converts a queued message to bytes only when its turn comes. Without the
    /// copies, a change made by the caller in the meantime could end up in the report. Null enemies
    /// give an empty list, while a null team or log leaves its field unset. The battle info is sent
    /// as UTF-8 bytes, and null becomes an empty value.
    /// </summary>
    public static void reqBattleEnd(
        long battleUid, bool isVictory, int battleType, IEnumerable<BattleEnemy>? enemies, TeamInfo? team, bool isSkipped, string? battleInfo, BattleLog? log) =>
        send(MessageId.ReqBattleEnd, new ReqBattleEnd
        {
            BattleId = (ulong)battleUid,
            Victory = isVictory,
            Battletype = (uint)battleType,
            Enemys = { enemies?.Select(static enemy => enemy.Clone()) ?? [] },
            Team = team?.Clone(),
            IsSkip = isSkipped,
            Battleinfo = ByteString.CopyFromUtf8(battleInfo ?? ""),
            Battlelog = log?.Clone(),
        });

    public static void reqGetOpponentList() => send(MessageId.CSGetArenaOpponentList);

    public static void reqGetArenaRecord() => send(MessageId.CSGetArenaRecord);

    /// <summary>Saves the player's formation in the arena.</summary>
    /// <param name="places">One element for each place in the formation: the id of the hero, and the number of the cell on which the hero starts the
    /// battle. Both are 0 for an empty place.</param>
    public static void SetPvpHeroFormation(int formationType, IReadOnlyCollection<(long HeroUid, int Position)> places) =>
        send(MessageId.CSUpdateArenaInfo, new CSUpdateArenaInfo
        {
            Type = (uint)formationType,
            Herouid = { places.Select(static place => (ulong)place.HeroUid) },
            Formation = { places.Select(static place => (ulong)place.Position) },
        });

    public static void reqGetArenaAward(int score) => send(MessageId.CSGetArenaAward, new CSGetArenaAward { Score = (uint)score });

    /// <summary>
    /// Starts a duel of any type and is the variant that can name a challenge. It leaves IsHeroBio
    /// unset, so a duel from a hero's biography needs reqVSBattleBeginForBio.
    /// </summary>
    public static void reqVSBattleBegin(VSType type, long heroUid, int id, int biographyId, int chapterId, ulong challengeId) =>
        send(MessageId.ReqVSBattleBegin, new ReqVSBattleBegin
        {
            Type = (uint)type,
            Id = (uint)id,
            HeroId = (ulong)heroUid,
            Challengeid = challengeId,
            BioId = (uint)biographyId,
            ChapterId = (uint)chapterId,
        });

    /// <summary>
    /// Sends the same message as reqVSBattleBegin, but with the type fixed to BIOGRAPHY. It adds
    /// whether the biography belongs to a hero, and leaves Challengeid unset.
    /// </summary>
    public static void reqVSBattleBeginForBio(long heroUid, int id, bool isHeroBiography, int biographyId, int chapterId) =>
        send(MessageId.ReqVSBattleBegin, new ReqVSBattleBegin
        {
            Type = (uint)VSType.BIOGRAPHY,
            Id = (uint)id,
            HeroId = (ulong)heroUid,
            IsHeroBio = isHeroBiography,
            BioId = (uint)biographyId,
            ChapterId = (uint)chapterId,
        });

    public static void reqVSBattleReady(ulong duelId) => send(MessageId.ReqVSBattleReady, new ReqVSBattleReady { BattleId = duelId });

    public static void reqVSBattleAttack(ulong duelId) => send(MessageId.ReqVSBattleAttack, new ReqVSBattleAttack { BattleId = duelId });

    /// <summary>
    /// The turn travels with the choice, so the caller must pass the turn for which the choice was
    /// made.
    /// </summary>
    public static void reqVSBattleOpt(ulong duelId, int turn, VSInputType choice) =>
        send(MessageId.ReqVSBattleOpt, new ReqVSBattleOpt { BattleId = duelId, Turn = (uint)turn, Type = (uint)choice });

    public static void reqGetResourcesSoldiers() => send(MessageId.CSGetResourcesSoldier);

    public static void reqGetAllLegionInvasion() => send(MessageId.CSGetAllLegionInvasion);
}
