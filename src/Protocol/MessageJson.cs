/*
 * Uses reflection on the public properties of the message classes, so new fields need no code
 * here. Read parses the text, and Fill and the private Read call each other to descend into nested
 * messages. The private Write descends in the same way and leaves out fields with default values,
 * which Fill then leaves as they are in a new message. Both directions must agree on names and
 * formats: a change to how Write puts a type into text needs a matching branch in Read.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.Json;
using Google.Protobuf;

namespace Hufu.Protocol;

/// <summary>
/// Converts messages to and from JSON. The converter of the Protobuf library isn't used, because its first use takes a third of a second and 30 MB.
/// </summary>
public static class MessageJson
{
    private const BindingFlags AnyCase = BindingFlags.Public | BindingFlags.Instance | BindingFlags.IgnoreCase;

    /// <summary>Reads a message. Unknown fields are ignored.</summary>
    /// <exception cref="InvalidDataException">The text isn't a valid message of this type.</exception>
    public static TMessage Read<TMessage>(string text)
        where TMessage : IMessage, new()
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            // Fill copies the values into the message before the document is disposed; its
            // elements can't be read afterwards.
            return (TMessage)Fill(new TMessage(), document.RootElement);
        }
        catch (Exception fault) when (fault is JsonException or FormatException or OverflowException or InvalidOperationException)
        {
            // A wrong kind of JSON value, such as an array in place of an object, raises
            // InvalidOperationException. Bad numbers, Base64 or enumeration names raise
            // FormatException, and numbers too large for the field OverflowException.
            throw new InvalidDataException($"This is no {typeof(TMessage).Name}: {fault.Message}", fault);
        }
    }

    public static string Write(IMessage message)
    {
        using var target = new MemoryStream();
        // The writer must be disposed before the stream is read, because that flushes its last
        // bytes.
        using (var writer = new Utf8JsonWriter(target))
            Write(writer, message);
        // GetBuffer also returns the unused end of the buffer, so only the first Length bytes are
        // decoded.
        return Encoding.UTF8.GetString(target.GetBuffer(), 0, (int)target.Length);
    }

    private static IMessage Fill(IMessage message, JsonElement fields)
    {
        foreach (var field in fields.EnumerateObject())
        {
            // Both spellings of a name are found: "city_id" becomes "cityid", which matches CityId
            // because case is ignored.
            var name = field.Name.Replace("_", "");
            // If C# doesn't allow a field's name as the name of a property, the property has an underscore at the end. For example, the class
            // Location can't have a property Location, so the property is called Location_.
            var property = message.GetType().GetProperty(name, AnyCase) ?? message.GetType().GetProperty(name + "_", AnyCase);
            if (property == null || field.Value.ValueKind == JsonValueKind.Null)
                continue;
            // A list is filled in place, through the instance that the message already holds. If a
            // field occurs twice, a list collects the items of both, while another property keeps
            // the last value.
            if (property.GetValue(message) is IList list)
            {
                foreach (var item in field.Value.EnumerateArray())
                    list.Add(Read(item, property.PropertyType.GenericTypeArguments[0]));
            }
            else if (property.CanWrite)
            {
                property.SetValue(message, Read(field.Value, property.PropertyType));
            }
        }

        return message;
    }

    private static object Read(JsonElement value, Type type)
    {
        if (type.IsAssignableTo(typeof(IMessage)))
            return Fill((IMessage)Activator.CreateInstance(type)!, value);
        if (type == typeof(bool))
            return value.GetBoolean();
        // Numbers may come bare or in quotes: 12 and "12" give the same text. Write quotes 64-bit
        // numbers, so both forms are needed.
        var text = value.ValueKind == JsonValueKind.String ? value.GetString()! : value.GetRawText();
        if (type == typeof(string))
            return value.GetString()!;
        if (type == typeof(ByteString))
            return ByteString.FromBase64(text);
        if (type.IsEnum)
            return int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? Enum.ToObject(type, number) : Named(type, text);
        // Parsing as double also accepts "NaN" and "Infinity", which Write puts in quotes.
        if (type == typeof(float) || type == typeof(double))
            return Convert.ChangeType(double.Parse(text, CultureInfo.InvariantCulture), type, CultureInfo.InvariantCulture);
        // Decimal holds every 64-bit integer exactly, while double is exact only up to 2^53.
        // NumberStyles.Float allows exponents, so 1e3 is read as 1000.
        return Convert.ChangeType(decimal.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture), type, CultureInfo.InvariantCulture);
    }

    /// <summary>Finds an enumeration value by its name in the schema, which can differ from the name in the generated code.</summary>
    private static object Named(Type type, string name) =>
        type.GetFields().FirstOrDefault(field => field.GetCustomAttribute<Google.Protobuf.Reflection.OriginalNameAttribute>()?.Name == name)?.GetRawConstantValue() is { } number
            ? Enum.ToObject(type, number)
            : throw new FormatException($"There is no {type.Name} '{name}'.");

    private static void Write(Utf8JsonWriter writer, object value)
    {
        switch (value)
        {
            case IMessage message:
                writer.WriteStartObject();
                foreach (var property in message.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance))
                {
                    if (property.GetValue(message) is not { } field || IsUnset(field))
                        continue;
                    // Location_ is written as "location" and CityId as "cityId". Fill finds both
                    // again, the first by adding the underscore.
                    writer.WritePropertyName(JsonNamingPolicy.CamelCase.ConvertName(property.Name.TrimEnd('_')));
                    Write(writer, field);
                }

                writer.WriteEndObject();
                break;
            case string text:
                writer.WriteStringValue(text);
                break;
            case ByteString bytes:
                writer.WriteBase64StringValue(bytes.Span);
                break;
            // Strings and ByteString can be enumerated too, so their cases must stay above this
            // one, or they would be written as arrays.
            case IEnumerable items:
                writer.WriteStartArray();
                foreach (var item in items)
                    Write(writer, item);
                writer.WriteEndArray();
                break;
            case bool isSo:
                writer.WriteBooleanValue(isSo);
                break;
            case Enum:
                writer.WriteNumberValue(Convert.ToInt32(value, CultureInfo.InvariantCulture));
                break;
            // JSON has no form for NaN or infinity, and many readers round integers above 2^53, so
            // these values are written as strings.
            case long or ulong:
            case float or double when !double.IsFinite(Convert.ToDouble(value, CultureInfo.InvariantCulture)):
                writer.WriteStringValue(Convert.ToString(value, CultureInfo.InvariantCulture));
                break;
            default:
                // Smaller integers and finite fractions arrive here. The invariant culture ensures
                // a decimal point, as a comma would make the JSON invalid.
                writer.WriteRawValue(Convert.ToString(value, CultureInfo.InvariantCulture)!);
                break;
        }
    }

    /// <summary>
    /// Compares a number, bool or enumeration value with the default of its own type, such as 0 or
    /// false. A nested message counts as set even if it is empty, so it is written as {} and is
    /// still present after reading.
    /// </summary>
    private static bool IsUnset(object field) => field switch
    {
        string text => text.Length == 0,
        ByteString bytes => bytes.IsEmpty,
        IList list => list.Count == 0,
        ValueType => field.Equals(Activator.CreateInstance(field.GetType())),
        _ => false,
    };
}
