using System.Numerics;

namespace Hufu.Engine;

/// <summary>Plays effects that the caller doesn't need to keep. Ended effects are reused.</summary>
public static class EffectPool
{
    private static readonly Dictionary<string, Stack<Effect>> asleep = [];
    private static readonly Action<Effect> takeBack = TakeBack;

    /// <summary>
    /// Starts an effect at a position relative to its parent. Returns null if there is no effect with this name. Call <see cref="Effect.Stop"/> to
    /// end an endless effect.
    /// </summary>
    public static Effect? Play(string name, Node? parent, Vector3 place = default, float scale = 1)
    {
        if ((Wake(name, parent) ?? Make(name, parent)) is not { } effect)
            return null;
        var node = effect.Node;
        node.LocalPosition = place;
        node.LocalRotation = Quaternion.Identity;
        node.LocalScale = new Vector3(scale);
        effect.Color = Color.White;
        node.Active = true;
        return effect;
    }

    /// <summary>Removes effects that were destroyed with their page or scene. Otherwise they would keep the page or scene in memory.</summary>
    public static void Prune()
    {
        foreach (var (name, stack) in asleep)
        {
            if (stack.Any(static effect => effect.IsDestroyed))
                asleep[name] = new Stack<Effect>(stack.Where(static effect => !effect.IsDestroyed));
        }
    }

    /// <summary>Returns an unused effect, or null if there is none. Skips those that were destroyed with their page or scene.</summary>
    private static Effect? Wake(string name, Node? parent)
    {
        while (asleep.TryGetValue(name, out var stack) && stack.TryPop(out var effect))
        {
            if (effect.IsDestroyed)
                continue;
            effect.Node.SetParent(parent);
            return effect;
        }

        return null;
    }

    private static Effect? Make(string name, Node? parent)
    {
        if (Effects.Make(name, parent) is not { } effect)
            return null;
        effect.Node.Active = false;
        effect.IsPassing = true;
        effect.Ended += takeBack;
        return effect;
    }

    private static void TakeBack(Effect effect)
    {
        effect.Node.Active = false;
        if (!asleep.TryGetValue(effect.Plays, out var stack))
            asleep[effect.Plays] = stack = [];
        stack.Push(effect);
    }
}
