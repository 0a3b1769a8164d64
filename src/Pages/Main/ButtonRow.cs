using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Main;

/// <summary>Arranges its visible entries from right to left without gaps. It can also reserve a place for an entry that is about to appear.</summary>
public sealed class ButtonRow : Component
{
    private int standing;

    /// <summary>
    /// Position of the row when its entries were last arranged. If the row has moved since then, the entries must be arranged again.
    /// </summary>
    private Vector3 place;

    /// <summary>An entry that has a reserved place although it isn't visible yet.</summary>
    private Node? kept;

    /// <summary>Distance between two entries.</summary>
    public float Pitch { get; set; } = 88;

    /// <summary>All entries, from right to left. An entry stays in this list while the tutorial shows it on another page.</summary>
    public IReadOnlyList<Node> Entries => field ??= [.. Node.Children];

    /// <summary>Reserves a place for an entry that is about to appear.</summary>
    /// <returns>The world position of the place.</returns>
    public Vector3 Keep(Node entry)
    {
        kept = entry;
        Arrange();
        return entry.Position;
    }

    /// <summary>Gives up the place that was reserved for an entry. Returns false if no place was reserved for it.</summary>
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

    /// <summary>Returns a bit mask of the entries that currently take up space in the row.</summary>
    private int Standing()
    {
        var bits = 0;
        for (var i = 0; i < Entries.Count; i++)
            bits |= TakesPlace(Entries[i]) ? 1 << i : 0;
        return bits;
    }
}
