namespace Hufu.Engine;

/// <summary>Triangles of several widgets with the same texture and material, which can be drawn in one call.</summary>
internal sealed class Batch
{
    /// <summary>
    /// Limits the number of unused batches. Usually, a new batch is created if no unused batch has buffers of a suitable size. But if at least this
    /// many batches are unused, one of them is reused anyway.
    /// </summary>
    private const int MostSpares = 64;
    private const int IconIndices = 6;

    private static readonly List<Batch> spare = new(MostSpares);

    private readonly List<Rect> places = [];
    private Rect around;

    /// <summary>
    /// What this batch drew last: a hash of the texture and the material, and the number of indices. Helps to find an unused batch whose buffers have
    /// about the right size. The texture itself isn't stored here, because it would then stay in memory.
    /// </summary>
    private (int Look, int IndexCount) last;

    public Shape Shape { get; } = new();

    /// <summary>
    /// Puts the triangles of the widgets into batches. Triangles with the same texture and material share a batch, unless other triangles must be
    /// drawn between them.
    /// </summary>
    public static void Fill(List<Batch> batches, List<Widget> widgets)
    {
        for (var i = batches.Count - 1; i >= 0; i--)
            batches[i].Rest();
        batches.Clear();
        foreach (var widget in widgets)
        {
            for (var i = 0; i < widget.Shape.RunCount; i++)
            {
                ref readonly var run = ref widget.Shape.RunAt(i);
                if (run.IndexCount == 0)
                    continue;
                var batch = Find(batches, run);
                batch.Add(run.Area);
                batch.Shape.Append(widget.Shape, run);
            }
        }
    }

    /// <summary>Whether any part of the batch is inside the clip area. If not, its textures needn't be unpacked.</summary>
    public bool IsIn(ClipArea clip) => clip.IsNone || around.Overlaps(Rect.Around(clip.Center, clip.Size));

    /// <summary>Removes all triangles. The batch draws nothing until it is filled again.</summary>
    public void Forget()
    {
        if (Shape.RunCount == 0)
            return;
        ref readonly var run = ref Shape.RunAt(0);
        last = (LookOf(run), run.IndexCount);
        Shape.Clear();
    }

    private static Batch Find(List<Batch> batches, in Shape.Run run)
    {
        for (var i = batches.Count - 1; i >= 0; i--)
        {
            if (batches[i].HasLookOf(run))
                return batches[i];
            if (batches[i].Overlaps(run.Area))
                break;
        }

        var added = Take(run);
        added.Start(run);
        batches.Add(added);
        return added;
    }

    /// <summary>
    /// Takes an unused batch, preferably one that drew the same texture and material before, because its buffers have about the right size.
    /// </summary>
    private static Batch Take(in Shape.Run run)
    {
        var look = LookOf(run);
        for (var i = spare.Count - 1; i >= 0; i--)
        {
            var batch = spare[i];
            if (batch.last.Look != look && (i > 0 || spare.Count < MostSpares))
                continue;
            spare.RemoveAt(i);
            return batch;
        }

        // An icon can reuse the batch of any other icon, because all icons need buffers of the same size.
        var isIcon = run.IndexCount <= IconIndices;
        var found = isIcon ? spare.FindLastIndex(static idle => idle.last.IndexCount <= IconIndices) : -1;
        if (found >= 0)
        {
            var batch = spare[found];
            spare.RemoveAt(found);
            return batch;
        }

        return new Batch();
    }

    private static int LookOf(in Shape.Run run) => HashCode.Combine(run.Material, run.Texture);

    private void Rest()
    {
        Forget();
        spare.Add(this);
    }

    private bool HasLookOf(in Shape.Run run) => Shape.RunAt(0).Material == run.Material && Shape.RunAt(0).Texture == run.Texture;

    private void Start(in Shape.Run run)
    {
        Shape.Use(run.Material, run.Texture);
        places.Clear();
    }

    private void Add(Rect place)
    {
        around = places.Count == 0 ? place : around.Union(place);
        places.Add(place);
    }

    private bool Overlaps(Rect place)
    {
        if (!around.Overlaps(place))
            return false;
        foreach (var other in places)
        {
            if (other.Overlaps(place))
                return true;
        }

        return false;
    }
}
