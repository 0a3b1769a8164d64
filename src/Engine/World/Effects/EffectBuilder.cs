/*
 * Turns an effect definition into nodes under the root. Build starts Mix, which resolves the names
 * of other effects and hands each child line to Add; Add creates a layer or calls Mix again for a
 * nested effect. The EffectManner passed down gathers size, position, timing and color, so the
 * nodes need no nesting. The length field grows as layers are added and isn't reset, so each
 * effect needs its own builder.
 */
using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Builds an effect from its definition. Creates a child node for each layer of the effect. If the definition includes other effects, their layers
/// are added too.
/// </summary>
internal sealed class EffectBuilder(Node root)
{
    /// <summary>
    /// Limit for nested calls of Mix, which catches effects that include themselves. An effect
    /// included through a child line takes two levels, one for the line and one for its definition,
    /// so the fourth such nesting reaches 9 and throws.
    /// </summary>
    private const int DeepestMix = 8;

    private float length;
    private int depth;

    /// <summary>Creates the layers of the effect. Returns the effect's duration in seconds, or a negative number if the effect is endless.</summary>
    public float Build(LayoutLine definition)
    {
        Mix(definition, EffectManner.Plain, isDefinition: true);
        // A length in the outermost definition wins over the calculated one. Lengths in included
        // effects are accepted but not used here.
        if (definition.Value("length") is { } given)
            return LayoutValues.Number(given, definition);
        return float.IsFinite(length) ? length : -1;
    }

    private void Mix(LayoutLine line, EffectManner outer, bool isDefinition)
    {
        if (++depth > DeepestMix)
            throw line.Fault($"'{line.Kind}' is mixed from itself.");
        var manner = outer.With(line, isDefinition);
        // Order is kind, name, flags. A definition leaves out its own kind, and empty names are
        // dropped.
        foreach (var name in line.Flags.Prepend(line.Name).Prepend(isDefinition ? "" : line.Kind).Where(static name => name.Length > 0))
            Mix(Effects.Find(name) ?? throw line.Fault($"There is no effect '{name}'."), manner, isDefinition: true);
        foreach (var child in line.Children)
            Add(child, manner);
        depth--;
    }

    private void Add(LayoutLine line, EffectManner manner)
    {
        switch (line.Kind)
        {
            case "particles":
                AddParticles(line, manner);
                break;
            case "trail":
                var trail = AddLayer(new Trail(), line, manner);
                trail.Width *= manner.Size;
                trail.Color *= TintOf(line, manner);
                // Trails and models have no end of their own. Infinity outlasts each later
                // maximum, and Build turns it into -1.
                length = float.PositiveInfinity;
                break;
            case "model":
                (IContent.Current.FindModel(line.Name) ?? throw line.Fault($"There is no model '{line.Name}'.")).Place(NewNode(line, manner));
                length = float.PositiveInfinity;
                break;
            // Built directly under the root, without the manner's size, position or color.
            case "layout":
                foreach (var top in line.Children)
                    LayoutBuilder.Build(top, root);
                break;
            default:
                Mix(line, manner, isDefinition: false);
                break;
        }
    }

    private void AddParticles(LayoutLine line, EffectManner manner)
    {
        // These are starting values that the line can override. Effect.Play later resumes the
        // layers.
        var layer = AddLayer(new ParticleSystem { PlaysAtOnce = false, Loops = false, Rate = 0, Speed = 0, Duration = 0 }, line, manner);
        if (Atlas.Shared.Sprites.Count > 0 && Atlas.Shared.Find(layer.Sprite) == null)
            throw line.Fault($"There is no sprite '{layer.Sprite}'.");
        layer.Tint = TintOf(line, manner);
        layer.Pace *= manner.Pace;
        // Uses the pace from the line above. Times in the manner are multiplied by it to get the
        // layer's own time: a delay of 1 at pace 2 adds 2.
        layer.Delay += manner.Delay * layer.Pace;
        layer.Angle += manner.Angle;
        if (layer.Loops && manner.Seconds is { } seconds)
        {
            layer.Loops = false;
            layer.Duration = seconds * layer.Pace;
            layer.Period = 0;
        }
        else if (layer.Loops && layer.Duration <= 0)
        {
            layer.Duration = 1;
        }

        // Must follow the block above, which may have just ended the loop. With 3 seconds, every 5
        // and pace 1, the layer runs for 3 and repeats with a period of 5.
        if (!layer.Loops && manner.Every is { } every)
        {
            layer.Loops = true;
            layer.Period = every * layer.Pace;
        }

        length = MathF.Max(length, layer.Length);
    }

    private T AddLayer<T>(T layer, LayoutLine line, EffectManner manner)
        where T : Renderer
    {
        layer.Material = line.Has("light") ? Material.Glow : Material.Paint;
        // Flags count as values of "yes". The four keys skipped below are read elsewhere in this
        // class or by EffectManner.Place.
        foreach (var (key, text) in line.Values.Concat(line.Flags.Select(static flag => KeyValuePair.Create(flag, "yes"))))
        {
            if (key is not ("light" or "untinted" or "at" or "heading") && !LayoutValues.TrySet([layer], key, text, line))
                throw line.Fault($"A layer has no value '{key}'.");
        }

        return NewNode(line, manner).Add(layer);
    }

    private Node NewNode(LayoutLine line, EffectManner manner)
    {
        // Turns only this node, in degrees, on top of the manner's angle: 30 and a heading of 15
        // give 45.
        var heading = line.Value("heading") is { } text ? LayoutValues.Number(text, line) : 0;
        return new Node(line.Kind, root)
        {
            LocalPosition = manner.Place(line),
            LocalScale = new Vector3(manner.Size),
            LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(manner.Angle + heading)),
        };
    }

    private static Color TintOf(LayoutLine line, EffectManner manner) => line.Has("untinted") ? Color.White : manner.Color ?? Color.White;
}
