using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Main;

/// <summary>Lines up its visible entries from right to left without gaps. It also keeps a place free for an entry that is about to open.</summary>
public sealed class ButtonRow : Component
{
    private int standing;

    /// <summary>Where the row was when it was arranged: what a lesson shows on its own page doesn't move along by itself.</summary>
    private Vector3 place;

    /// <summary>An entry whose place is free although it can't be seen yet.</summary>
    private Node? kept;

    /// <summary>From one to the next.</summary>
    public float Pitch { get; set; } = 88;

    /// <summary>In the order of the layout, also those that a lesson shows on its own page for a while.</summary>
    public IReadOnlyList<Node> Entries => field ??= [.. Node.Children];

    /// <summary>Makes room for an entry that is about to open.</summary>
    /// <returns>The place on the screen.</returns>
    public Vector3 Keep(Node entry)
    {
        kept = entry;
        Arrange();
        return entry.Position;
    }

    /// <summary>The entry has opened; false if its place wasn't kept.</summary>
    public bool Release(Node entry)
    {
        if (kept != entry)
            return false;
        kept = null;
        return true;
    }

    protected override void OnEnable() => Arrange();

    protected override void OnUpdate()
    {
        if (Standing() != standing || Node.Position != place)
            Arrange();
    }

    private void Arrange()
    {
        standing = Standing();
        place = Node.Position;
        var taken = 0;
        foreach (var entry in Entries)
        {
            if (TakesPlace(entry))
                entry.Position = Node.ToWorld(new Vector3(-Pitch * taken++, 0, 0));
        }
    }

    private bool TakesPlace(Node entry) => entry.Active || entry == kept;

    /// <summary>A bit for each entry that takes a place.</summary>
    private int Standing()
    {
        var bits = 0;
        for (var i = 0; i < Entries.Count; i++)
            bits |= TakesPlace(Entries[i]) ? 1 << i : 0;
        return bits;
    }
}
