/*
 * Turns chats, unread counts and contacts into text and back, and keeps them in Preferences under
 * keys that start with the player's id. Saving escapes each field, joins the fields into a record,
 * then joins the records. Loading goes the other way: it splits into records, then into fields,
 * and only then removes the backslashes with Plain, because both splits need them. Fields are
 * found by position, so each save method and its load method must keep the same order.
 */
using System.Globalization;
using System.Text;
using Hufu.Engine;
using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>
/// Saves a player's private messages and contacts on this machine. Records are separated by semicolons. Separators within a text are escaped with a
/// backslash.
/// </summary>
internal sealed class SavedChats(int playerId)
{
    private const char Escape = '\\';
    private const char RecordEnd = ';';
    private const char MessageField = '|';
    private const char ContactField = '&';
    private const int MessageFields = 4;
    /// <summary>
    /// Records with fewer fields are skipped on loading, while extra fields at the end are ignored.
    /// </summary>
    private const int ContactFields = 10;

    private string ContactsKey => Invariant($"{playerId}_contacts");

    public void SaveMessages(uint userId, IReadOnlyCollection<PrivateChatMessage> messages)
    {
        // An empty collection leaves the earlier saved text in place; only Delete removes it.
        if (messages.Count > 0)
        {
            // A sent text "a|b" with Length 0 and type number 2 is stored as 1|a\|b|0|2.
            Preferences.Set(RecordKey(userId), Join(messages.Select(static message => Join(MessageField, [
                message.IsSender ? "1" : "0", message.Message, $"{message.Length}", $"{(int)message.MessageType}"]))));
        }
    }

    /// <summary>Loads the saved messages between the player and another player.</summary>
    public List<PrivateChatMessage> LoadMessages(uint userId, FriendInfo self, FriendInfo other)
    {
        var messages = new List<PrivateChatMessage>();
        foreach (var record in Split(Preferences.GetText(RecordKey(userId)), RecordEnd))
        {
            if (Split(record, MessageField) is not { Count: >= MessageFields } fields)
                continue;
            // Only the direction is stored, so the sender's data comes from the arguments of this
            // call.
            var isSender = fields[0] == "1";
            messages.Add(new PrivateChatMessage
            {
                IsSender = isSender,
                info = isSender ? self : other,
                Message = Plain(fields[1]),
                Length = (int)Number(fields[2]),
                MessageType = (MsgType)Number(fields[3]),
            });
        }

        return messages;
    }

    public int LoadUnread(uint userId) => (int)Number(Preferences.GetText(UnreadKey(userId)));

    public void SaveUnread(uint userId, int count) => Preferences.Set(UnreadKey(userId), $"{count}");

    public void Delete(uint userId)
    {
        Preferences.Delete(RecordKey(userId));
        Preferences.Delete(UnreadKey(userId));
    }

    public void SaveContacts(IEnumerable<LocalFriendData> contacts) =>
        Preferences.Set(ContactsKey, Join(contacts.Select(static contact => Join(ContactField, [
            $"{contact.PlayerId}", contact.Name, $"{contact.IconId}", $"{contact.Force}", $"{contact.Rank}", $"{contact.Title}",
            $"{contact.FriendInfo.Level}", $"{contact.FriendInfo.PlatformId}", contact.Online ? "1" : "0", $"{contact.LastChatTime}"]))));

    /// <summary>
    /// Runs lazily: the saved text is read and split when enumeration starts, so later changes to
    /// it don't affect a running loop.
    /// </summary>
    public IEnumerable<LocalFriendData> LoadContacts()
    {
        var now = (uint)Util.UnixNow;
        foreach (var record in Split(Preferences.GetText(ContactsKey), RecordEnd))
        {
            if (Split(record, ContactField) is not { Count: >= ContactFields } fields)
                continue;
            // Only the online flag is saved. Timestamps one second apart make
            // LocalFriendData.Online return the same flag again.
            var isOnline = fields[8] == "1";
            yield return new LocalFriendData(new FriendInfo
            {
                UserId = (uint)Number(fields[0]),
                Name = Plain(fields[1]),
                Icon = (uint)Number(fields[2]),
                Force = (uint)Number(fields[3]),
                Rank = (uint)Number(fields[4]),
                Title = (uint)Number(fields[5]),
                Level = (uint)Number(fields[6]),
                PlatformId = (uint)Number(fields[7]),
                LastOnlineTs = isOnline ? now : now - 1,
                LastOfflineTs = isOnline ? now - 1 : now,
            })
            { LastChatTime = Number(fields[9]) };
        }
    }

    /// <summary>
    /// Doesn't escape, because the fields already are; a second pass would hide the field
    /// separators from Split.
    /// </summary>
    private static string Join(IEnumerable<string> records) => string.Join(RecordEnd, records);

    private static string Join(char sign, IEnumerable<string> fields) => string.Join(sign, fields.Select(Escaped));

    /// <summary>
    /// Escapes both field separators and the record separator, whichever format is being written,
    /// as well as the backslash itself.
    /// </summary>
    private static string Escaped(string text)
    {
        var escaped = new StringBuilder(text.Length);
        foreach (var sign in text)
        {
            if (sign is Escape or RecordEnd or MessageField or ContactField)
                escaped.Append(Escape);
            escaped.Append(sign);
        }

        return escaped.ToString();
    }

    private static string Plain(string text)
    {
        var plain = new StringBuilder(text.Length);
        // Takes the character after a backslash literally, so "a\;b" becomes "a;b". A lone
        // backslash at the end is kept.
        for (var i = 0; i < text.Length; i++)
            plain.Append(text[i] == Escape && i + 1 < text.Length ? text[++i] : text[i]);
        return plain.ToString();
    }

    /// <summary>Splits a text at each separator that has no backslash before it. The backslashes stay in the parts.</summary>
    private static List<string> Split(string text, char sign)
    {
        var parts = new List<string>();
        var start = 0;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == Escape)
            {
                // Skips the escaped character. After an escaped backslash, as in "a\\;b", the
                // semicolon therefore still separates.
                i++;
            }
            else if (text[i] == sign)
            {
                parts.Add(text[start..i]);
                start = i + 1;
            }
        }

        // Empty text gives one empty part, which the loaders drop for having too few fields.
        parts.Add(text[Math.Min(start, text.Length)..]);
        return parts;
    }

    /// <summary>
    /// Unreadable or empty text counts as 0, so damaged numbers don't stop loading.
    /// </summary>
    private static long Number(string text) => long.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    private static string Invariant(FormattableString text) => FormattableString.Invariant(text);

    /// <summary>
    /// Player 7's chat with user 12 is under "7_12_record". Changing this format would orphan saved
    /// chats.
    /// </summary>
    private string RecordKey(uint userId) => Invariant($"{playerId}_{userId}_record");

    private string UnreadKey(uint userId) => Invariant($"{playerId}_{userId}_unread");
}
