using System.Net.NetworkInformation;
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;

namespace Hufu.Engine;

/// <summary>The machine that the game runs on, and what it tells the program.</summary>
public static unsafe class Machine
{
    private const long Megabyte = 1 << 20;

    private static string? id;

    /// <summary>Raised on the main thread; the window reports what the system says, and so does whoever plays without one.</summary>
    public static event Action<SystemNotice>? Noticed;

    /// <summary>The folder of whoever is signed in to this machine. The program alone opens it: nobody else may touch what he has saved.</summary>
    public static string PlayersFolder { get; set; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Hufu");

    /// <summary>Where this run's files lie; a folder that goes with the process, unless another one is set.</summary>
    public static string DataFolder
    {
        get => field ??= MakePassingFolder();
        set
        {
            field = value;
            id = null;
        }
    }

    /// <summary>Made by chance at the first start and kept in the data folder: it says nothing about the machine or its owner.</summary>
    public static string Id => id ??= ReadId();

    public static string Model { get; } = ReadModel();

    /// <summary>Name of the system's language: "English", "ChineseSimplified", "Korean" ...</summary>
    public static string Language => field ??= Languages.OfSystem();

    /// <summary>What draws the pictures.</summary>
    public static string Graphics => GraphicsDevice.Current is { } device ? $"OpenGL, {device.Name}" : "none";

    /// <summary>Pixels of the player's screen; null where nobody looks at one.</summary>
    public static (int Width, int Height)? Display
    {
        get
        {
            var mode = SDL3.SDL_GetDesktopDisplayMode(SDL3.SDL_GetPrimaryDisplay());
            return mode == null || SDL3.SDL_GetCurrentVideoDriver() == "offscreen"
                ? null
                : ((int)(mode->w * mode->pixel_density), (int)(mode->h * mode->pixel_density));
        }
    }

    /// <summary>Memory of the machine in megabytes.</summary>
    public static int TotalMemory => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / Megabyte);

    /// <summary>Memory that this process uses, in megabytes.</summary>
    public static int UsedMemory => (int)(Environment.WorkingSet / Megabyte);

    /// <summary>
    /// Lets large pieces of memory go back to the system when they are freed: pictures, where the processor draws. The C library
    /// of Linux would soon begin to keep them. The little that each frame frees and needs again stays: if all of that went back and
    /// forth, a busy battle would take the main thread six times as long. And it keeps that once for all threads that help, not for each.
    /// </summary>
    internal static void ReturnLargeMemory()
    {
        const int mapThreshold = -3;
        const int large = 1 << 18;
        const int trimThreshold = -1;
        const int mostKept = 1 << 23;
        const int mostArenas = -8;
        if (FindInLinux("mallopt") is var address and not 0)
        {
            var set = (delegate* unmanaged<int, int, int>)address;
            _ = set(mapThreshold, large);
            _ = set(trimThreshold, mostKept);
            _ = set(mostArenas, 2);
        }
    }

    /// <summary>Gives the system what the C library of Linux keeps of freed memory. It takes a moment.</summary>
    public static void ReturnFreeMemory()
    {
        if (FindInLinux("malloc_trim") is var trim and not 0)
            _ = ((delegate* unmanaged<nuint, int>)trim)(0);
    }

    /// <summary>Set in place of what the system says, by tests and by runs against servers on this machine, which need no network.</summary>
    public static Reachability? KnownReachability { get; set; }

    public static Reachability Reachability =>
        KnownReachability ?? (NetworkInterface.GetIsNetworkAvailable() ? Reachability.Local : Reachability.None);

    /// <summary>Pull on the device in units of gravity. A desktop stands still; whoever wants to tilt it by other means sets it.</summary>
    public static Vector3 Acceleration { get; set; } = -Vector3.UnitY;

    /// <summary>Shows an address to the player; the system's own browser, unless a test looks on.</summary>
    public static Func<Uri, bool> Browser { get; set; } = static address => SDL3.SDL_OpenURL(address.AbsoluteUri);

    /// <summary>An empty folder that goes with the process.</summary>
    public static string MakePassingFolder()
    {
        var folder = Directory.CreateTempSubdirectory("hufu-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            try
            {
                Directory.Delete(folder, recursive: true);
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                Log.Warning(fault.Message);
            }
        };
        return folder;
    }

    public static void Report(SystemNotice notice) => Guard.Raise(Noticed, notice);

    /// <summary>Opens a web address in the browser. Anything else (files, programs, other schemes) is refused.</summary>
    public static bool OpenBrowser(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps))
            return Browser(uri);
        Log.Warning($"'{address}' is no web address and was not opened.");
        return false;
    }

    private static nint FindInLinux(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, function, out var found) ? found : 0;

    private static string ReadId()
    {
        var file = Path.Combine(DataFolder, "device-id");
        try
        {
            if (File.Exists(file) && Guid.TryParse(File.ReadAllText(file), out var known))
                return known.ToString("N");
            var made = Guid.NewGuid().ToString("N");
            Directory.CreateDirectory(DataFolder);
            File.WriteAllText(file, made);
            return made;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error(fault);
            return "n/a";
        }
    }

    private static string ReadModel()
    {
        const string linuxModel = "/sys/class/dmi/id/product_name";
        try
        {
            if (File.Exists(linuxModel) && File.ReadAllText(linuxModel).Trim() is { Length: > 0 } model)
                return model;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning(fault.Message);
        }

        return RuntimeInformation.OSDescription;
    }
}
