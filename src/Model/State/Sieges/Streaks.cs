/*
 * Turns one fight message into at most two chat lines and two notices for the siege page. Tell
 * sorts the message's two fighters into winner and loser, each a Side with its country, and the
 * later steps read only these. The winner's run is reported before the loser's ended one, and
 * nothing is kept between calls.
 */
using Hufu.Game.Core;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Sieges;

/// <summary>
/// Reports in the chat when anybody wins several fights in a row, and when such a winning streak ends. If the player of this client took part in the
/// fight, the siege page is informed too.
/// </summary>
internal static class Streaks
{
    /// <summary>
    /// Used when a country id has no table row, so that chat lines still get a color and a name.
    /// </summary>
    private static readonly ForceForceData independentLords = new() { Name = "LOC_UI_HEROLIST_HERO_FORCE_QUN", Color = "[FFFFFF]" };

    public static void Tell(SCUpdateMultiKillInfo fight, LocalWorldWarData war, Notice<WorldWarMultiKillInfo> own)
    {
        var forces = ForceForceTable.Instance;
        var reports = PlayerWorldWarKillReportTable.Instance;
        // Force is the side of the fighter in Name. If it is FORCE_1, that fighter gets the
        // country war.Force1 and the opponent war.Force2; otherwise the reverse.
        var isAttacker = fight.Force == (uint)WorldWarSceneForceType.FORCE_1;
        var first = new Side(CountryOf(isAttacker ? war.Force1 : war.Force2), Util.GetNickName(fight.Name), (int)fight.Heroid, (int)fight.Multikill);
        var second = new Side(
            CountryOf(isAttacker ? war.Force2 : war.Force1), Util.GetNickName(fight.Opponentname), (int)fight.Opponentheroid, (int)fight.Opponentmultikill);
        var (winner, loser) = fight.Victory ? (first, second) : (second, first);
        var isInvolved = winner.Name == Player.PlayerName || loser.Name == Player.PlayerName;
        var told = new WorldWarMultiKillInfo(winner.Name, loser.Name, winner.Hero, loser.Hero, winner.Run, loser.Run, winner.Country.ID == Player.ForceId, IsKill: true);

        // Only runs for which findByNum returns a row are announced.
        if (war.IsBetweenCities && reports.findByNum(winner.Run) is { } report)
            Chat(Util.Fill(report.Desc, winner.Country.Color, Util._T(winner.Country.Name), winner.Name, loser.Name, winner.Run));
        if (isInvolved)
            own.Raise(told);
        // If the minimum were 3, a loser's run of 2 would end here, without the second chat line
        // or notice.
        if (loser.Run < reports.getMinReportKillNum())
            return;
        Chat(Util.Fill(
            "LOC_UI_WORLDWAR_MULTIKILL_TIP_7",
            loser.Country.Color, Util._T(loser.Country.Name), loser.Name, loser.Run, winner.Country.Color, Util._T(winner.Country.Name), winner.Name));
        if (isInvolved)
            own.Raise(told with { IsKill = false });

        ForceForceData CountryOf(int id) => forces.findById(id) ?? independentLords;
    }

    private static void Chat(string line) => Player.addLocalSystemMessage(ChatType.SystemChat, line);

    private readonly record struct Side(ForceForceData Country, string Name, int Hero, int Run);
}
