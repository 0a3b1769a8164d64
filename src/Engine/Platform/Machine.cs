using System.Net.NetworkInformation;
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;

namespace Hufu.Engine;

/// <summary>Information about the computer and the operating system, and access to some system functions.</summary>
public static unsafe class Machine
{
    private const long Megabyte = 1 << 20;

    private static string? id;

    /// <summary>
    /// Raised on the main thread when the operating system sends a notice. The window reports these notices with <see cref="Report"/>.
    /// </summary>
    public static event Action<SystemNotice>? Noticed;

    /// <summary>The folder with the current user's data. Only the program itself should use it: tests and tools must not touch saved data.</summary>
    public static string PlayersFolder { get; set; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Hufu");

    /// <summary>The folder for the files of this run. By default a temporary folder that is deleted when the process ends.</summary>
    public static string DataFolder
    {
        get => field ??= MakePassingFolder();
        set
        {
            field = value;
            id = null;
        }
    }

    /// <summary>
    /// A random id that is created at the first start and kept in the data folder. It contains no information about the machine or its owner.
    /// </summary>
    public static string Id => id ??= ReadId();

    public static string Model { get; } = ReadModel();

    /// <summary>Name of the system language: "English", "ChineseSimplified", "Korean" ...</summary>
    public static string Language => field ??= Languages.OfSystem();

    /// <summary>Name of the graphics API and the graphics device.</summary>
    public static string Graphics => GraphicsDevice.Current is { } device ? $"OpenGL, {device.Name}" : "none";

    /// <summary>Size of the screen in pixels, or null if there is none.</summary>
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

    /// <summary>Total memory of the machine in megabytes.</summary>
    public static int TotalMemory => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / Megabyte);

    /// <summary>Memory used by this process in megabytes.</summary>
    public static int UsedMemory => (int)(Environment.WorkingSet / Megabyte);

    /// <summary>
    /// Reduces the game's memory use on Linux. Large blocks of memory are given back to the system as soon as they are freed. Small blocks are kept
    /// for reuse, because a busy battle would otherwise be six times as slow.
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

    /// <summary>Makes the C library of Linux give all freed memory back to the system. This takes a moment.</summary>
    public static void ReturnFreeMemory()
    {
        if (FindInLinux("malloc_trim") is var trim and not 0)
            _ = ((delegate* unmanaged<nuint, int>)trim)(0);
    }

    /// <summary>
    /// Overrides the reachability reported by the system. Used by tests, and for game servers on this machine, which need no network.
    /// </summary>
    public static Reachability? KnownReachability { get; set; }

    public static Reachability Reachability =>
        KnownReachability ?? (NetworkInterface.GetIsNetworkAvailable() ? Reachability.Local : Reachability.None);

    /// <summary>
    /// Acceleration of the device, in units of gravity. Constant on a desktop computer, but other code can set it to simulate tilting.
    /// </summary>
    public static Vector3 Acceleration { get; set; } = -Vector3.UnitY;

    /// <summary>Opens an address in the system's browser. Tests can replace this.</summary>
    public static Func<Uri, bool> Browser { get; set; } = static address => SDL3.SDL_OpenURL(address.AbsoluteUri);

    /// <summary>Creates an empty folder that is deleted when the process ends.</summary>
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

    /// <summary>Opens a web address in the browser. Returns false for anything else, such as files, programs and other URL schemes.</summary>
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
