/*
 * Turns the type of a mail into the name of a background and loads it, so that a row in the mail
 * list and the opened mail show the same picture.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Pages.Friends;

/// <summary>Chooses a picture that matches the subject of a mail.</summary>
internal static class LetterPicture
{
    public static Texture? Of(MailType type) => ResourceManager.getBackground(PlaceOf(type));

    /// <summary>
    /// Related types share a place: BorderMail and BorderWinMail both give "wall". A type without
    /// its own line, such as a newly added one, falls through to "palace".
    /// </summary>
    private static string PlaceOf(MailType type) => type switch
    {
        MailType.TitleMail => "throne",
        MailType.PlayerMail => "study",
        MailType.PayMail => "city_market",
        MailType.GuildInviteMail or MailType.GuildActivityMail => "guild",
        MailType.ArenaRankMail => "duel",
        MailType.OccupyCityMail => "city_gate",
        MailType.WorldWarMail or MailType.GuildBattleMail or MailType.KillEnemyMail => "battle_siege",
        MailType.BorderMail or MailType.BorderWinMail or MailType.BattleBorderMail => "wall",
        MailType.LegionInvasionMail or MailType.BattleLegionInvasionMail => "battle_river",
        MailType.ResourcesSoldierMail or MailType.BattleResourcesSoldierMail => "camp",
        MailType.BattleForceResourceMail => "mine",
        _ => "palace",
    };
}
