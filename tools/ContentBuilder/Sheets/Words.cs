using System.Globalization;
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using SkiaSharp;

namespace Hufu.ContentBuilder.Sheets;

/// <summary>Reads the description of a picture, model, sound or place word by word. An example is "icon wood-pile 48 ochre".</summary>
public sealed class Words(string text, string file, int line, IReadOnlyDictionary<string, Person>? people = null)
{
    private static readonly Dictionary<string, SKColor> colors = new()
    {
        ["ink"] = Palette.Ink, ["lacquer"] = Palette.Lacquer, ["silk"] = Palette.Silk, ["shade"] = Palette.SilkLine,
        ["gold"] = Palette.Gold, ["light"] = Palette.GoldLight, ["bronze"] = Palette.GoldDark,
        ["cinnabar"] = Palette.CinnabarLight, ["madder"] = Palette.Cinnabar,
        ["azurite"] = Palette.Azurite, ["malachite"] = Palette.Malachite,
        ["ochre"] = Palette.Ochre, ["good"] = Palette.Good, ["bad"] = Palette.Bad, ["soft"] = Palette.TextSoft,
        ["white"] = SKColors.White,
        ["shu"] = Faction.Shu.Color, ["wei"] = Faction.Wei.Color, ["wu"] = Faction.Wu.Color,
        ["lords"] = Faction.Lords.Color, ["free"] = Faction.Free.Color,
        ["rank1"] = Palette.Rank(1), ["rank2"] = Palette.Rank(2), ["rank3"] = Palette.Rank(3),
        ["rank4"] = Palette.Rank(4), ["rank5"] = Palette.Rank(5), ["rank6"] = Palette.Rank(6),
    };

    private readonly Queue<string> words = new(text.Split(' ', StringSplitOptions.RemoveEmptyEntries));

    public bool More => words.Count > 0;

    public string Next(string? otherwise = null) =>
        words.TryDequeue(out var word) ? word : otherwise ?? throw Fault("a word is missing");

    /// <summary>
    /// Reads a number. If there are no more words, or the next word has the form "name=value", returns <paramref name="otherwise"/>.
    /// </summary>
    public float Number(float otherwise)
    {
        if (!words.TryPeek(out var word) || word.Contains('='))
            return otherwise;
        if (!float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            throw Fault($"'{word}' is no number");
        words.Dequeue();
        return number;
    }

    /// <summary>Reads a number in the form "name=number". If the next word has another name or form, returns <paramref name="otherwise"/>.</summary>
    public float Number(string name, float otherwise)
    {
        if (!words.TryPeek(out var word) || !word.StartsWith(name + "=", StringComparison.Ordinal))
            return otherwise;
        if (!float.TryParse(word[(name.Length + 1)..], NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            throw Fault($"'{word}' names no number");
        words.Dequeue();
        return number;
    }

    /// <summary>Reads a color: a name such as "gold", or six hexadecimal digits.</summary>
    public SKColor Color(string otherwise)
    {
        var word = Next(otherwise);
        if (colors.TryGetValue(word, out var color))
            return color;
        if (word.Length == 6 && SKColor.TryParse(word, out color))
            return color;
        throw Fault($"'{word}' is no colour");
    }

    /// <summary>Reads a color in the form "name=color". If the next word has another name or form, returns <paramref name="otherwise"/>.</summary>
    public SKColor Color(string name, SKColor otherwise)
    {
        if (!words.TryPeek(out var word) || !word.StartsWith(name + "=", StringComparison.Ordinal))
            return otherwise;
        if (!SKColor.TryParse(word[(name.Length + 1)..], out var color))
            throw Fault($"'{word}' names no colour");
        words.Dequeue();
        return color;
    }

    /// <summary>Reads a frequency in Hz: a number, or the name of a note such as "A4".</summary>
    public float Pitch()
    {
        if (!words.TryPeek(out var word) || Music.Pitch.Of(word) is not { } pitch)
            return Number(440);
        words.Dequeue();
        return pitch;
    }

    public string Icon()
    {
        var name = Next();
        return Icons.Has(name) ? name : throw Fault($"there is no icon '{name}'");
    }

    public Person Person()
    {
        var name = Next();
        return people?.GetValueOrDefault(name) ?? throw Fault($"there is nobody called '{name}'");
    }

    public T One<T>(T otherwise) where T : struct, Enum
    {
        if (!words.TryPeek(out var word))
            return otherwise;
        if (!Enum.TryParse<T>(word, true, out var value) || !Enum.IsDefined(value))
            throw Fault($"'{word}' is none of {string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant()}");
        words.Dequeue();
        return value;
    }

    public void End()
    {
        if (words.Count > 0)
            throw Fault($"'{words.Peek()}' is one word too many");
    }

    public FaultException Fault(string message) => new(file, line, message);
}
