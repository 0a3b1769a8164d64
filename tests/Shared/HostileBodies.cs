/*
 * Builds protobuf messages from their descriptors by reflection, so it isn't tied to particular
 * message types. Learn collects numbers from real messages by field name; Make fills a new message
 * and Twist alters a copy of a real one, both drawing on that collection. Without a call to Learn,
 * numbers are just small or extreme. One random generator decides everything, so a seed repeats
 * the same messages only if the calls come in the same order.
 */
using System.Collections;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Hufu.Tests.Shared;

/// <summary>Creates random messages for tests, often with extreme content such as huge numbers or empty lists.</summary>
public sealed class HostileBodies(Random chance)
{
    /// <summary>
    /// Ends the recursion for message types that contain themselves.
    /// </summary>
    private const int DeepestNesting = 5;
    private const int MostKnown = 40;

    private static readonly ulong[] numbers =
        [0, 0, 1, 1, 2, 3, 10, 99, 1000, 65_536, int.MaxValue, 1ul + int.MaxValue, uint.MaxValue - 1, uint.MaxValue, long.MaxValue, ulong.MaxValue];

    private static readonly double[] fractions = [0, 1, -1, 1e30, double.NaN, double.PositiveInfinity];

    private static readonly string[] texts =
        ["", " ", "x", "0", "-1", "'; DROP TABLE parts; --", "{0} {9}", "%s$1", "[FF0000", "LOC_NOTHING", "\0\n\r\t", "\u202E\uFFFD😀", "1,2,;,3|:", "{\"a\":", new('W', 3000)];

    private readonly Dictionary<string, List<ulong>> known = [];

    /// <summary>
    /// Returns the random seeds for a test, one for each round. The environment variable HUFU_HOSTILE can set the first seed and the number of
    /// rounds, for example "7,100".
    /// </summary>
    public static IEnumerable<int> Seeds(int rounds)
    {
        var wish = Environment.GetEnvironmentVariable("HUFU_HOSTILE")?.Split(',') ?? [];
        var first = wish.Length > 0 ? int.Parse(wish[0]) : 1;
        // "7,100" gives the seeds 7 to 106; "7" alone starts at 7 and keeps the caller's number of
        // rounds.
        return Enumerable.Range(first, wish.Length > 1 ? int.Parse(wish[1]) : rounds);
    }

    /// <summary>Remembers the numbers in a real message, so that generated messages can contain ids that exist.</summary>
    public void Learn(IMessage message)
    {
        foreach (var field in message.Descriptor.Fields.InFieldNumberOrder())
        {
            var value = field.Accessor.GetValue(message);
            // Strings and bytes are enumerable too, but count as one value here. Map entries are
            // pairs, which match neither branch below, so nothing is learned from them.
            foreach (var item in value is IEnumerable list and not (string or ByteString) ? list.Cast<object>().Take(MostKnown) : [value])
            {
                // Zero is skipped, because an unset number also reads as zero. The cast to long
                // wraps a ulong above long.MaxValue, which Convert would reject with an exception;
                // the cast back to ulong restores it.
                if (item is IMessage inner)
                    Learn(inner);
                else if (item is uint or ulong or int or long && Convert.ToInt64(item is ulong big ? (long)big : item) is not 0 and var number)
                    Keep(NameOf(field), (ulong)number);
            }
        }
    }

    public IMessage Make(MessageDescriptor type) => Make(type, depth: 0);

    /// <summary>Returns a copy of a real message with one or two changed fields.</summary>
    public IMessage Twist(IMessage honest)
    {
        var message = honest.Descriptor.Parser.ParseFrom(honest.ToByteString());
        var fields = honest.Descriptor.Fields.InFieldNumberOrder().Where(static field => !field.IsMap).ToArray();
        for (var left = fields.Length == 0 ? 0 : chance.Next(1, 3); left > 0; left--)
        {
            var field = fields[chance.Next(fields.Length)];
            if (field.IsRepeated && field.Accessor.GetValue(message) is IList list)
                Repeat(list, field);
            else if (Value(field, depth: 1) is { } value)
                field.Accessor.SetValue(message, value);
        }

        return message;
    }

    /// <summary>
    /// Lets differently spelled fields share their numbers: player_id and playerId both become
    /// playerid.
    /// </summary>
    private static string NameOf(FieldDescriptor field) => field.Name.Replace("_", "").ToLowerInvariant();

    private IMessage Make(MessageDescriptor type, int depth)
    {
        var message = type.Parser.ParseFrom(ByteString.Empty);
        foreach (var field in type.Fields.InFieldNumberOrder())
        {
            if (field.IsMap)
                continue;
            if (field.IsRepeated)
                Fill((IList)field.Accessor.GetValue(message), field, depth);
            else if (chance.Next(6) > 0 && Value(field, depth) is { } value)
                field.Accessor.SetValue(message, value);
        }

        return message;
    }

    private void Fill(IList list, FieldDescriptor field, int depth)
    {
        // Of eight draws, two give no entries, two give one, three give 5 to 7, and one gives a
        // number that shrinks with depth, so that nested lists don't multiply: 100, 25, 6, 1, then
        // 0.
        var length = chance.Next(8) switch { 0 or 1 => 0, 2 or 3 => 1, 4 => 100 >> (2 * depth), var few => few };
        var value = Value(field, depth);
        for (var i = 0; i < length && value != null; i++)
        {
            list.Add(value);
            if (chance.Next(3) > 0)
                value = Value(field, depth);
        }
    }

    private void Repeat(IList list, FieldDescriptor field)
    {
        // An empty list must be refilled, because the loop below copies existing entries and would
        // fail on its index.
        if (list.Count == 0 || chance.Next(5) == 0)
        {
            list.Clear();
            Fill(list, field, depth: 1);
            return;
        }

        for (var left = chance.Next(1, 5); left > 0; left--)
            list.Add(list[chance.Next(list.Count)]);
    }

    /// <summary>
    /// Returns null only for a message at the deepest level; callers then add or set nothing. Each
    /// arm yields the field's exact type, because the accessor casts without converting. Casts to
    /// 32 bits keep the low bits: uint.MaxValue becomes -1 as an int.
    /// </summary>
    private object? Value(FieldDescriptor field, int depth) => field.FieldType switch
    {
        FieldType.Message => depth < DeepestNesting ? Make(field.MessageType, depth + 1) : null,
        FieldType.String => texts[chance.Next(texts.Length)],
        FieldType.Bytes => ByteString.CopyFrom(new byte[chance.Next(50)]),
        FieldType.Bool => chance.Next(2) == 0,
        FieldType.Float => (float)fractions[chance.Next(fractions.Length)],
        FieldType.Double => fractions[chance.Next(fractions.Length)],
        FieldType.Enum => Enum.ToObject(field.EnumType.ClrType, chance.Next(4) == 0 ? (int)Number(field) : chance.Next(field.EnumType.Values.Count + 1)),
        FieldType.Int32 or FieldType.SInt32 or FieldType.SFixed32 => (int)Number(field),
        FieldType.Int64 or FieldType.SInt64 or FieldType.SFixed64 => (long)Number(field),
        FieldType.UInt64 or FieldType.Fixed64 => Number(field),
        _ => (uint)Number(field),
    };

    /// <summary>
    /// If the field's name is known, half of the draws reuse its numbers and a tenth take one from
    /// any known name. A draw whose guard fails falls through to the numbers below 60, so with
    /// nothing learned these make up 80 percent.
    /// </summary>
    private ulong Number(FieldDescriptor field) => chance.Next(10) switch
    {
        < 5 when known.TryGetValue(NameOf(field), out var values) => values[chance.Next(values.Count)],
        5 when known.Count > 0 && known.Values.ElementAt(chance.Next(known.Count)) is var others => others[chance.Next(others.Count)],
        < 8 => (ulong)chance.Next(60),
        _ => numbers[chance.Next(numbers.Length)],
    };

    private void Keep(string name, ulong number)
    {
        if (!known.TryGetValue(name, out var values))
            known.Add(name, values = []);
        // Once the list is full, a random entry is replaced, so numbers from later messages still
        // get in.
        if (values.Count < MostKnown)
            values.Add(number);
        else
            values[chance.Next(MostKnown)] = number;
    }
}
