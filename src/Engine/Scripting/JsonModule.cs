/*
 * Gives scripts a "cjson" table whose functions turn script values into JSON text and back. Encode
 * walks a value recursively with Write, and Decode parses the text and rebuilds it with Read,
 * creating the tables in the given ScriptState. Both directions share the depth limit and the
 * JsonNull marker, so a null inside a list or an object survives a round trip.
 */
using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Hufu.Engine;

/// <summary>
/// The module "cjson" for scripts, which converts tables to JSON and back. Lists start at index 1, and "cjson.null" represents null.
/// </summary>
public static class JsonModule
{
    /// <summary>
    /// Deeper nesting throws, so a table that contains itself ends in an exception instead of
    /// endless recursion.
    /// </summary>
    private const int Depth = 256;

    private static readonly JsonWriterOptions writing = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, MaxDepth = Depth };
    private static readonly JsonDocumentOptions reading = new() { MaxDepth = Depth };

    public static void AddTo(ScriptState state)
    {
        var module = state.NewTable();
        module["null"] = JsonNull.Value;
        module["encode"] = (Func<object?, string>)Encode;
        module["decode"] = (string text) => Decode(text, state);
        state.AddModule("cjson", module);
    }

    internal static string Encode(object? value)
    {
        var target = new ArrayBufferWriter<byte>();
        // The writer must be disposed before the bytes are read, because that flushes its buffer
        // into the target.
        using (var writer = new Utf8JsonWriter(target, writing))
            Write(writer, value);
        return Encoding.UTF8.GetString(target.WrittenSpan);
    }

    internal static object? Decode(string text, ScriptState state)
    {
        using var document = JsonDocument.Parse(text, reading);
        return Read(document.RootElement, state);
    }

    private static void Write(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            case null or JsonNull:
                writer.WriteNullValue();
                break;
            case bool flag:
                writer.WriteBooleanValue(flag);
                break;
            // Whole numbers are written without a fraction or exponent: 3.0 becomes 3, while 2.5
            // goes to the next case. Below 1e15 the cast to long is exact. NaN and infinity also
            // reach the next case, where the writer throws.
            case double number when number == Math.Truncate(number) && Math.Abs(number) < 1e15:
                writer.WriteNumberValue((long)number);
                break;
            case double number:
                writer.WriteNumberValue(number);
                break;
            // Written as text, so that a reader that stores numbers as doubles doesn't round long
            // ids. Decode gives them back as strings.
            case long or ulong or string:
                writer.WriteStringValue(value.ToString());
                break;
            // A count above 0 makes the table a JSON array; an empty table becomes {}.
            case ScriptTable { Count: > 0 } list:
                writer.WriteStartArray();
                for (var i = 1; i <= list.Count; i++)
                    Write(writer, list[i]);
                writer.WriteEndArray();
                break;
            case ScriptTable table:
                writer.WriteStartObject();
                foreach (var (name, item) in table.Entries())
                {
                    writer.WritePropertyName(name.ToString()!);
                    Write(writer, item);
                }

                writer.WriteEndObject();
                break;
            default:
                throw new ArgumentException($"a {value.GetType().Name} can't be written as JSON");
        }
    }

    private static object? Read(JsonElement element, ScriptState state)
    {
        switch (element.ValueKind)
        {
            case JsonValueKind.Object:
                var table = state.NewTable();
                foreach (var property in element.EnumerateObject())
                    table[property.Name] = Read(property.Value, state);
                return table;
            case JsonValueKind.Array:
                var list = state.NewTable();
                var place = 1;
                foreach (var item in element.EnumerateArray())
                    list[place++] = Read(item, state);
                return list;
            case JsonValueKind.String:
                return element.GetString();
            case JsonValueKind.Number:
                return element.GetDouble();
            case JsonValueKind.Null:
                return JsonNull.Value;
            // True and false are the kinds left in a parsed document.
            default:
                return element.GetBoolean();
        }
    }

    /// <summary>Represents null in tables, because a Lua table can't store nil.</summary>
    private sealed class JsonNull
    {
        /// <summary>
        /// Decode stores this same instance, so scripts can compare an entry with cjson.null.
        /// </summary>
        public static readonly JsonNull Value = new();

        public override string ToString() => "null";
    }
}
