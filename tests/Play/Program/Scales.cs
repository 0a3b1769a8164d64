using System.Globalization;
using Hufu.Engine;

namespace Hufu.Play.Tests;

/// <summary>Writes the current memory use of the process to the console, in megabytes: the total, then its parts.</summary>
internal static class Scales
{
    /// <summary>
    /// Frees everything that is no longer used, and then weighs the rest. The result hardly depends on how busy the machine is.
    /// </summary>
    public static void WeighWhatIsHeld(string moment)
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        GC.WaitForPendingFinalizers();
        Machine.ReturnFreeMemory();
        Weigh(moment);
    }

    public static void Weigh(string moment)
    {
        var heap = GC.GetGCMemoryInfo(GCKind.Any);
        var line = string.Create(
            CultureInfo.InvariantCulture,
            $"{moment}: {Machine.UsedMemory} MB; objects {GC.GetTotalMemory(forceFullCollection: false) >> 20} in {heap.TotalCommittedBytes >> 20}");
        if (OperatingSystem.IsLinux())
            line += $", {string.Join(", ", Mappings().OrderByDescending(static kind => kind.Value).Select(static kind => $"{kind.Key} {kind.Value >> 10}"))}";
        Console.WriteLine(line);
    }

    /// <summary>
    /// Returns how many kilobytes of RAM the process uses, for each kind of memory. The kind "nameless" includes the managed heap and large pictures.
    /// </summary>
    private static Dictionary<string, int> Mappings()
    {
        var kinds = new Dictionary<string, int>();
        var kind = "";
        foreach (var line in File.ReadLines("/proc/self/smaps"))
        {
            var cells = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (cells[0] == "Rss:")
                kinds[kind] = kinds.GetValueOrDefault(kind) + int.Parse(cells[1], CultureInfo.InvariantCulture);
            else if (!cells[0].EndsWith(':'))
                kind = KindOf(cells.Length > 5 ? cells[5] : "");
        }

        return kinds;
    }

    private static string KindOf(string file) => file switch
    {
        "" => "nameless",
        "[heap]" => "malloc",
        _ when file.Contains("doublemapper") => "compiled code",
        _ when file.EndsWith(".dll") => "assemblies",
        _ when file.Contains(".so") => "libraries",
        _ => "other files",
    };
}
