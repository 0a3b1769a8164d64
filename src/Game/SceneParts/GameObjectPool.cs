using System.Globalization;
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Copies of a template that are used again and again. It grows when all are in use.</summary>
public sealed class GameObjectPool : Component
{
    public Node Template;
    public int InitialSize;

    private readonly List<Node> copies = [];
    private readonly HashSet<Node> used = [];

    /// <summary>The first free copy, switched on.</summary>
    public Node alloc()
    {
        var copy = copies.Find(copy => !used.Contains(copy)) ?? Create();
        used.Add(copy);
        copy.Active = true;
        return copy;
    }

    /// <summary>Takes a copy back; anything else is left alone.</summary>
    public void free(Node copy)
    {
        if (used.Remove(copy))
            copy.Active = false;
    }

    public void reset()
    {
        foreach (var copy in copies)
            copy.Active = false;
        used.Clear();
    }

    protected override void OnWake()
    {
        while (copies.Count < InitialSize)
            Create();
    }

    private Node Create()
    {
        var copy = Template.Clone(Node);
        copy.Name = copies.Count.ToString(CultureInfo.InvariantCulture);
        copy.LocalPosition = Vector3.Zero;
        copy.LocalRotation = Quaternion.Identity;
        copy.LocalScale = Vector3.One;
        copy.Active = false;
        copies.Add(copy);
        return copy;
    }
}
