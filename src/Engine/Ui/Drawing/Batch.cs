namespace Hufu.Engine;

/// <summary>Triangles of many widgets that share texture and material and can be drawn at once.</summary>
internal sealed class Batch
{
    private static readonly Stack<Batch> spare = [];

    private readonly List<Rect> places = [];
    private Rect around;

    public Shape Shape { get; } = new();

    /// <summary>
    /// Shares the widgets out among as few batches as their order allows: a widget joins an older batch of its look when
    /// nothing that would then be drawn above it overlaps it.
    /// </summary>
    public static void Fill(List<Batch> batches, List<Widget> widgets)
    {
        foreach (var batch in batches)
            spare.Push(batch);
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

    private static Batch Find(List<Batch> batches, in Shape.Run run)
    {
        for (var i = batches.Count - 1; i >= 0; i--)
        {
            ref readonly var look = ref batches[i].Shape.RunAt(0);
            if (look.Material == run.Material && look.Texture == run.Texture)
                return batches[i];
            if (batches[i].Overlaps(run.Area))
                break;
        }

        var added = spare.TryPop(out var old) ? old : new Batch();
        added.Start(run);
        batches.Add(added);
        return added;
    }

    private void Start(in Shape.Run run)
    {
        Shape.Clear();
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
