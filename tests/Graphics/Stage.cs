using Hufu.Engine;

namespace Hufu.Tests.Graphics;

/// <summary>Draws frames into a small offscreen picture and lets tests read single pixels.</summary>
public sealed class Stage : IDisposable
{
    private readonly Offscreen offscreen = new(480, 270);
    private readonly List<string> faults = [];

    public Stage() => Log.Written += Note;

    public Texture Picture { get; private set; } = null!;

    public void Dispose()
    {
        Log.Written -= Note;
        offscreen.Dispose();
    }

    /// <summary>Runs a frame and takes a screenshot. Fails the test if an error was logged.</summary>
    public void Draw()
    {
        Frame.Step(0.1);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Picture = Screenshot.Take();
    }

    /// <summary>Returns the color at a point of the interface as "RRGGBB".</summary>
    public string At(float x, float y) => At(Picture, (x / Screen.Width + 0.5f) * Picture.Width, (0.5f - y / Screen.Height) * Picture.Height);

    public static string At(Texture picture, float column, float row) =>
        Convert.ToHexString(picture.Pixels!, ((int)row * picture.Width + (int)column) * 4, 3);

    private void Note(LogLine line)
    {
        if (line.Level >= LogLevel.Error)
            faults.Add(line.Text);
    }
}
