using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Calls a method that shows game data, and calls it again whenever this data changes.</summary>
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

    /// <summary>Stops the automatic redrawing.</summary>
    public void End()
    {
        foreach (var source in sources)
            source.Remove(NoteChange);
        sources.Clear();
        isOutdated = false;
    }

    /// <summary>
    /// Notes that the running drawing method has read a value. The method is called again when the value changes. Does nothing if no drawing method
    /// is running.
    /// </summary>
    /// <param name="source">The notice that is raised when the value changes.</param>
    internal static void Read(AnyNotice source) => current?.sources.Add(source);

    /// <summary>Runs once per frame and calls the drawing methods whose data has changed.</summary>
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
