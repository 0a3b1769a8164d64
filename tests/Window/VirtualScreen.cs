using System.Buffers.Binary;
using System.Diagnostics;
using Hufu.Tests.Shared;

namespace Hufu.Window.Tests;

/// <summary>An X server without a monitor. Tests can move its mouse and read its pixels.</summary>
public sealed class VirtualScreen : IDisposable
{
    public const int Width = 960;
    public const int Height = 540;

    private readonly string folder;
    private readonly Process server;
    private readonly string display;

    public VirtualScreen(string folder)
    {
        this.folder = folder;
        string[] options = ["-displayfd", "1", "-screen", "0", $"{Width}x{Height}x24", "-fbdir", folder, "-nolisten", "tcp"];
        server = Process.Start(new ProcessStartInfo("Xvfb", options) { RedirectStandardOutput = true })!;
        display = ":" + server.StandardOutput.ReadLine();
    }

    public ProcessStartInfo Command(string program, params string[] arguments) => new(program, arguments) { Environment = { ["DISPLAY"] = display } };

    /// <summary>Returns the command that starts the real program with an account. The program stores its files in this screen's folder.</summary>
    public ProcessStartInfo Game(string account)
    {
        var start = Command(Built("Hufu.Desktop", "Hufu"), "--content", ProjectFolder.Content, "--user", account, "--lang", "en", "--size", $"{Width}x{Height}");
        start.Environment["XDG_DATA_HOME"] = folder;
        start.Environment["SDL_VIDEO_DRIVER"] = "x11";
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        return start;
    }

    /// <summary>
    /// Finds a file in a project's build output and returns its path. If there are several files with this name, returns the newest.
    /// </summary>
    public static string Built(string project, string file) =>
        Directory.GetFiles(Path.Combine(ProjectFolder.Path, ".build", "bin", project), file, SearchOption.AllDirectories).MaxBy(File.GetLastWriteTimeUtc)!;

    /// <summary>Clicks a position in units of the game's interface, counted from the upper left corner.</summary>
    public void Click(int x, int y)
    {
        using var mouse = Process.Start(Command("xdotool", "mousemove", $"{x / 2}", $"{y / 2}", "sleep", "0.1", "mousedown", "1", "sleep", "0.1", "mouseup", "1"))!;
        mouse.WaitForExit();
    }

    public (int Red, int Green, int Blue) ColorAt(int x, int y)
    {
        const int rowBytesAt = 48;
        const int colorCountAt = 76;
        const int colorBytes = 12;
        var dump = File.ReadAllBytes(Path.Combine(folder, "Xvfb_screen0"));
        var pixel = Number(0) + Number(colorCountAt) * colorBytes + y / 2 * Number(rowBytesAt) + x / 2 * 4;
        return (dump[pixel + 2], dump[pixel + 1], dump[pixel]);

        int Number(int at) => BinaryPrimitives.ReadInt32BigEndian(dump.AsSpan(at));
    }

    public void Dispose()
    {
        server.Kill();
        server.WaitForExit();
        server.Dispose();
    }
}
