/*
 * Parses effect descriptions in a single pass from top to bottom. Read splits the text into groups
 * of one head line and the indented layer lines below it, and passes each group to Add, which has
 * ReadLayer parse the layers. An effect can take over the layers of effects above it, so the order
 * of the groups matters. Sprites and colors are filled in last, separately for each effect.
 */
using System.Globalization;
using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>Reads the file that describes the effects of battles. The format is explained at the top of that file.</summary>
internal sealed class EffectReader(Marks marks)
{
    /// <summary>
    /// Holds layers as they were written, with "$" and missing colors unresolved, so that each
    /// effect reusing them applies its own mark and tint.
    /// </summary>
    private readonly Dictionary<string, EffectTemplate> families = [];
    private readonly Dictionary<string, EffectTemplate> effects = [];

    /// <summary>Returns the effects by their names.</summary>
    /// <exception cref="FormatException">The description of an effect is invalid. The exception's message contains the first line of this
    /// description.</exception>
    public Dictionary<string, EffectTemplate> Read(string text)
    {
        // Empty lines must go because line[0] is read below. Comment lines go too, even indented
        // ones, so they don't interrupt a group of layers.
        var lines = text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Where(static line => !line.TrimStart().StartsWith('#')).ToList();
        for (var head = 0; head < lines.Count;)
        {
            var layers = lines.Skip(head + 1).TakeWhile(static line => line[0] == ' ').ToList();
            try
            {
                Add(Words(lines[head]), layers);
            }
            catch (FormatException fault)
            {
                throw new FormatException($"Battle effect '{lines[head]}': {fault.Message}");
            }

            // Skips the head and its layers: a head at 0 with two layers is followed by the next
            // head at 3.
            head += 1 + layers.Count;
        }

        return effects;
    }

    /// <summary>
    /// Trimming also removes a carriage return at the end of the line.
    /// </summary>
    private static string[] Words(string line) => line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static EffectLayer ReadLayer(string line)
    {
        var words = Words(line);
        // Starts with the default values and applies the words from left to right, so a later word
        // overrides an earlier one. "size=4>12" gives (4, 12), while "size=4" gives (4, 4) because
        // the first and last parts are the same.
        return words.Skip(1).Aggregate(new EffectLayer { Mark = words[0] }, static (layer, word) => word.Split('=') switch
        {
            ["stays"] => layer with { Stays = true },
            [var pose] when Enum.TryParse<MotePose>(pose, ignoreCase: true, out var known) => layer with { Pose = known },
            ["n", var value] => layer with { Count = (int)Number(value) },
            ["at", var value] => layer with { Start = Number(value) },
            ["over", var value] => layer with { Over = Number(value) },
            ["life", var value] => layer with { Life = Number(value) },
            ["size", var value] => layer with { Size = new Vector2(Number(value.Split('>')[0]), Number(value.Split('>')[^1])) },
            ["wide", var value] => layer with { Wide = Number(value) },
            ["area", var value] => layer with { Area = Number(value) },
            ["ring", var value] => layer with { Ring = Number(value) },
            ["y", var value] => layer with { Height = Number(value) },
            ["ahead", var value] => layer with { Ahead = Number(value) },
            ["out", var value] => layer with { Out = Number(value) },
            ["go", var value] => layer with { Go = Number(value) },
            ["up", var value] => layer with { Up = Number(value) },
            ["arc", var value] => layer with { Arc = Number(value) },
            ["orbit", var value] => layer with { Orbit = Number(value) },
            ["spin", var value] => layer with { Spin = Number(value) },
            ["turn", var value] => layer with { Turn = Number(value) },
            ["tilt", var value] => layer with { Tilt = Number(value) },
            ["color", var value] => layer with { Color = Color.Parse(value) },
            ["alpha", var value] => layer with { Alpha = Number(value) },
            ["light", var value] => layer with { Light = Number(value) },
            _ => throw new FormatException($"'{word}' means nothing in a layer."),
        });
    }

    private void Add(string[] head, List<string> lines)
    {
        var effect = new EffectTemplate(head[0], [], false, 0, 0, "");
        var tint = Color.White;
        var mark = "glow";
        var layers = new List<EffectLayer>();
        foreach (var word in head.Skip(1))
        {
            switch (word.Split('='))
            {
                case ["loops"]: effect = effect with { Loops = true }; break;
                case ["tint", var value]: tint = Color.Parse(value); break;
                case ["mark", var value]: mark = value; break;
                case ["sound", var value]: effect = effect with { Sound = value }; break;
                case ["shake", var value]: effect = effect with { Shake = Number(value) }; break;
                case ["shakeAt", var value]: effect = effect with { ShakeAt = Number(value) }; break;
                // Takes over only the layers, not the sound, shaking or looping. They come before
                // the effect's own layers, and therefore are drawn first.
                case [var name] when families.TryGetValue(name, out var family): layers.AddRange(family.Layers); break;
                default: throw new FormatException($"'{word}' is neither a value nor an effect above it.");
            }
        }

        layers.AddRange(lines.Select(ReadLayer));
        // Registered only after its head has been read, so an effect can't name itself. A later
        // effect with the same name replaces this entry.
        families[effect.Name] = effect with { Layers = [.. layers] };
        // A name with a lower-case first letter marks a building block: other effects can use its
        // layers, but it isn't returned.
        if (char.IsLower(effect.Name[0]))
            return;
        // A layer's own color takes precedence over the tint. This runs after all head words are
        // read, so the position of "mark" and "tint" in the head doesn't matter.
        EffectLayer[] drawn = [.. layers.Select(layer => layer with { Uv = marks[layer.Mark == "$" ? mark : layer.Mark], Color = layer.Color ?? tint })];
        // Calls the constructor because "with" would copy LifeTime, which was calculated as 0 for
        // the empty layer list above.
        effects[effect.Name] = new EffectTemplate(effect.Name, drawn, effect.Loops, effect.Shake, effect.ShakeAt, effect.Sound);
    }
}
