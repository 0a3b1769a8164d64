/*
 * Turns a guild history entry into a readable donation line. Read parses the entry's packed text
 * and returns null if it doesn't fit. IsReadable lets the page filter with the same test that Init
 * relies on.
 */
using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>A line about a member's donation.</summary>
public sealed class GuildDonateNewItem : Component
{
    public Label Text;
    public Label DateLabel;
    public Label TimeLabel;

    /// <summary>Returns whether the entry contains everything that this line shows: the donor's post and name, and the kind of donation.</summary>
    public static bool IsReadable(GuildHistoryInfo gift) => Read(gift) != null;

    public void Init(GuildHistoryInfo gift)
    {
        // Null doesn't match the tuple pattern, so an unreadable entry leaves the labels
        // untouched.
        if (Read(gift) is not var (post, name, kind))
            return;
        // The entry holds only the kind, so the amount and the awards come from the current
        // tables.
        var given = Util.Fill("LOC_UI_GUILDDONATENEWITEM_GET_DONATION", kind.Name, kind.Amount, kind.Award, kind.Activity);
        Text.Text = Util.Fill("LOC_UI_GUILDDONATENEWITEM_DONATE_TO_GUILD", Util.GetTitle(post), Util.GetNickName(name), given);
        DateLabel.Text = Wording.Date(gift.TimeStamp);
        TimeLabel.Text = Util.GetTime(gift.TimeStamp);
    }

    /// <summary>
    /// Expects post, name and kind separated by '$', such as "2$Ann$1". A name that contains '$'
    /// gives four pieces and is rejected, as is a kind that GiftKind.All doesn't have.
    /// </summary>
    private static (int Post, string Name, GiftKind Kind)? Read(GuildHistoryInfo gift) =>
        gift.Param.Split('$') is [var post, var name, var kind]
        && int.TryParse(post, CultureInfo.InvariantCulture, out var number)
        && int.TryParse(kind, CultureInfo.InvariantCulture, out var type)
        && Array.Find(GiftKind.All, one => (int)one.Type == type) is { } known
            ? (number, name, known)
            : null;
}
