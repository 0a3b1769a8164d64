using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Something that is drawn from the models, and drawn anew in the frame in which anything that it read has changed. What that is,
/// the models say while they are read: see <see cref="AnyNotice.Of"/>.
/// </summary>
public sealed class Drawing(Action draw)
{
    private static readonly List<Drawing> waiting = [];
    private static Drawing? current;

    private readonly HashSet<AnyNotice> sources = [];
    private bool isOutdated;

    static Drawing() => GameApp.OnUpdate += DrawOutdated;

    public void Draw()
    {
        End();
        var outer = current;
        current = this;
        try
        {
            draw();
        }
        finally
        {
            current = outer;
            foreach (var source in sources)
                source.Add(NoteChange);
        }
    }

    /// <summary>It is not drawn again by itself.</summary>
    public void End()
    {
        foreach (var source in sources)
            source.Remove(NoteChange);
        sources.Clear();
        isOutdated = false;
    }

    /// <summary>What is being drawn depends on that.</summary>
    internal static void Read(AnyNotice source) => current?.sources.Add(source);

    /// <summary>Many changes in one frame are drawn once.</summary>
    private static void DrawOutdated()
    {
        if (waiting.Count == 0)
            return;
        var now = waiting.ToArray();
        waiting.Clear();
        foreach (var drawing in now.Where(static drawing => drawing.isOutdated))
            Guard.Run(drawing.Draw);
    }

    private void NoteChange()
    {
        if (isOutdated)
            return;
        isOutdated = true;
        waiting.Add(this);
    }
}
