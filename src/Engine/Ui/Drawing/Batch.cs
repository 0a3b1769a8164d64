namespace Hufu.Engine;

/// <summary>Triangles of many widgets that share texture and material and can be drawn at once.</summary>
internal sealed class Batch
{
    /// <summary>With so many waiting, the one that has waited longest is given another look.</summary>
    private const int MostSpares = 64;
    private const int IconIndices = 6;

    private static readonly List<Batch> spare = new(MostSpares);

    private readonly List<Rect> places = [];
    private Rect around;

    /// <summary>What a resting one drew last. It only guides the choice, and must not keep the picture.</summary>
    private (int Look, int IndexCount) last;

    public Shape Shape { get; } = new();

    /// <summary>
    /// Shares the widgets out among as few batches as their order allows: a widget joins an older batch of its look when
    /// nothing that would then be drawn above it overlaps it.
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

    /// <summary>What a clip area hides must not have its pictures unpacked.</summary>
    public bool IsIn(ClipArea clip) => clip.IsNone || around.Overlaps(Rect.Around(clip.Center, clip.Size));

    /// <summary>Nothing of it is seen until it is filled anew.</summary>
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

    /// <summary>One that drew the same look before is about the right size; handed out blindly, all would grow as large as the largest.</summary>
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

        // An icon that changes to a picture on another sheet keeps its batch.
        if (run.IndexCount <= IconIndices && spare.FindLastIndex(static idle => idle.last.IndexCount <= IconIndices) is >= 0 and var small)
        {
            var icon = spare[small];
            spare.RemoveAt(small);
            return icon;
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
