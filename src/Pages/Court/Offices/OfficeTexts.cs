using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Court;

/// <summary>Creates texts about offices.</summary>
internal static class OfficeTexts
{
    public static string NoLimit => Util._T("LOC_UI_COMMON_MORE");

    /// <summary>Explains who gets the office. Players only have to compete for it if the number of holders is limited.</summary>
    public static string Choice(TitleTitleData office) => Util._T(office.NumLimit < 1 ? "LOC_OFFICE_FREE" : "LOC_OFFICE_BY_MERIT");

    /// <summary>
    /// Returns the player's place among the applicants. If the player hasn't applied, returns an explanation of who gets the office.
    /// </summary>
    public static string MeritRank(TitleTitleData office, TitleInfoAck told) =>
        office.NumLimit > 0 && told.Players.FirstOrDefault(static entry => entry.Id == Player.PlayerId) is { } own
            ? Util.Fill("LOC_UI_FONT_POWER_RANK", own.Rank)
            : Choice(office);

    public static string Seats(object number) => Util.Fill("LOC_UI_FONT_TITLE_LIMIT_NUMBER", number);

    /// <summary>Returns one line for each effect of the office. Skips effects that the tables don't contain.</summary>
    public static List<string> Effects(TitleTitleData? office) =>
    [
        .. (office?.Addition ?? []).Select(static id => EffectTitleTable.Instance.findById(id)).OfType<EffectTitleData>()
            .Select(static row => Util.Listed(row.effects.Select(Effect).OfType<string>())),
    ];

    private static string? Effect(string written) =>
        Util.GetEffectData(written) is [var id, _, var share, var amount, ..] && EffectEffectTable.Instance.findByID((int)id) is { } effect
            ? Wording.Gain(Util._T(effect.Name), share, amount)
            : null;
}
