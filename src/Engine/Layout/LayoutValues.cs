using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Hufu.Engine;

/// <summary>Sets public fields and properties of components from the <c>key=value</c> words of a layout line.</summary>
internal static class LayoutValues
{
    private const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase;

    /// <summary>
    /// Sets a property or field on the first component that has a member with the name <paramref name="key"/>. Returns false if no component has such
    /// a member.
    /// </summary>
    public static bool TrySet(IReadOnlyList<Component> components, string key, string text, LayoutLine line)
    {
        foreach (var component in components)
        {
            var type = component.GetType();
            if (type.GetProperty(key, Members) is { SetMethod.IsPublic: true } property)
            {
                property.SetValue(component, Read(property.PropertyType, text, line));
                return true;
            }

            if (type.GetField(key, Members) is { IsInitOnly: false } field)
            {
                field.SetValue(component, Read(field.FieldType, text, line));
                return true;
            }
        }

        return false;
    }

    /// <summary>Reads two numbers, written as a position (12,34) or as a size (12x34).</summary>
    public static Vector2 Pair(string text, LayoutLine line)
    {
        var parts = text.Split(',', 'x');
        return parts.Length == 2 ? new Vector2(Number(parts[0], line), Number(parts[1], line)) : throw line.Fault($"'{text}' is not a pair of numbers.");
    }

    public static float Number(ReadOnlySpan<char> text, LayoutLine line) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw line.Fault($"'{text}' is not a number.");

    public static object? Read(Type type, string text, LayoutLine line)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return text.StartsWith('@') ? Translated(text[1..], line) : text;
        if (type == typeof(bool))
            return text is "yes" or "true" or "1" || (text is "no" or "false" or "0" ? false : throw line.Fault($"'{text}' is neither yes nor no."));
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out var member) ? member : throw line.Fault($"'{text}' is no {type.Name}.");
        if (type == typeof(Color))
            return Color.TryParse(JudgingColors.Named(text) ?? text, out var color) ? color : throw line.Fault($"'{text}' is not a color.");
        if (type == typeof(Texture))
            return IContent.Current.FindPicture(text) ?? throw line.Fault($"There is no picture '{text}'.");
        if (type == typeof(Material))
            return Material.HasShader(text) ? new Material(text) : throw line.Fault($"There is no look '{text}'.");
        if (type == typeof(Vector2))
            return Pair(text, line);
        if (type == typeof(Vector3))
            return new Vector3(Pair(text[..text.LastIndexOf(',')], line), Number(text.AsSpan(text.LastIndexOf(',') + 1), line));
        if (type == typeof(Rect))
        {
            return text.Split(',') is [var x, var y, var width, var height]
                ? new Rect(Number(x, line), Number(y, line), Number(width, line), Number(height, line))
                : throw line.Fault($"'{text}' is not 'x,y,width,height'.");
        }

        if (type.IsArray || (type.IsGenericType && typeof(IList).IsAssignableFrom(type)))
            return ReadList(type, text, line);
        if (type.IsPrimitive)
            return Convert.ChangeType(Number(text, line), type, CultureInfo.InvariantCulture);
        throw line.Fault($"A {type.Name} can't be written in a layout.");
    }

    /// <summary>
    /// Returns the text for a localisation key. If the text is missing, returns the key. In page previews, throws an exception instead, so that
    /// developers notice the missing text.
    /// </summary>
    public static string Translated(string key, LayoutLine line)
    {
        if (key.Length == 0)
            return "";
        if (IContent.Current.FindText(key) is { } text)
            return text;
        return LayoutBuilder.IsPreview ? throw line.Fault($"'{key}' has no text.") : key;
    }

    /// <summary>Reads a list whose elements are separated by '|'.</summary>
    private static object ReadList(Type type, string text, LayoutLine line)
    {
        var element = type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];
        var parts = text.Split('|', StringSplitOptions.RemoveEmptyEntries);
        var array = Array.CreateInstance(element, parts.Length);
        for (var i = 0; i < parts.Length; i++)
            array.SetValue(Read(element, parts[i], line), i);
        return type.IsArray ? array : Activator.CreateInstance(type, array)!;
    }
}
