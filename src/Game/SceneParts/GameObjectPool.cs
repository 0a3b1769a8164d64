using System.Globalization;
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>A pool of reusable copies of a template. It grows if all copies are in use.</summary>
public sealed class GameObjectPool : Component
{
    public Node Template;
    public int InitialSize;

    private readonly List<Node> copies = [];
    private readonly HashSet<Node> used = [];

    /// <summary>Takes a free copy from the pool and activates it.</summary>
    public Node alloc()
    {
        var copy = copies.Find(copy => !used.Contains(copy)) ?? Create();
        used.Add(copy);
        copy.Active = true;
        return copy;
    }

    /// <summary>Returns a copy to the pool. Does nothing if the node wasn't taken from this pool.</summary>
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
