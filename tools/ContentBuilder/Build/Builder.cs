/*
 * Brings the bundle files in the target folder up to date and records them in the manifest. Run
 * compares a digest of each bundle's sources with the last manifest. If they differ, or the file
 * is missing or has the wrong size, Make copies the bundle from the shared folder or draws it.
 * Bundles are handled in parallel, so the digests, entries and count they share must be safe for
 * several threads. The manifest is written after the loop, and files it doesn't name are deleted
 * last.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;

namespace Hufu.ContentBuilder.Build;

/// <summary>Builds the bundles that are out of date and keeps the others.</summary>
public sealed class Builder(string root, string target, Faults faults, TextWriter log)
{
    /// <summary>
    /// Bundles can list the same source files, so each file's digest is kept under its path. A
    /// source that changes after it was first hashed isn't noticed by the same Builder.
    /// </summary>
    private readonly ConcurrentDictionary<string, byte[]> digests = new();

    /// <summary>Folder in which several checkouts share the bundles they have built. Null if there is none.</summary>
    private static string? Store => Environment.GetEnvironmentVariable("HUFU_BUNDLE_STORE") is var folder && Directory.Exists(folder) ? folder : null;

    /// <summary>
    /// Builds the bundles that are out of date and returns their number. If a bundle has a fault, the file of its last successful build is kept.
    /// </summary>
    public int Run(IReadOnlyList<Bundle> bundles)
    {
        Directory.CreateDirectory(target);
        var last = Manifest.Read(target);
        var made = 0;
        var entries = new ConcurrentDictionary<string, Manifest.Entry>();
        Work.Each(bundles, bundle =>
        {
            var known = last.Bundles.GetValueOrDefault(bundle.Name);
            var source = SourceDigest(bundle);
            if (known != null && known.Source == source && IsWhole(known))
            {
                entries[bundle.Name] = known;
                return;
            }
            if (Make(bundle, source) is { } entry)
            {
                entries[bundle.Name] = entry;
                Interlocked.Increment(ref made);
            }
            else if (known != null && IsWhole(known))
            {
                // The entry keeps its old source digest, so the next run tries this bundle again
                // unless the sources are back in their old state.
                entries[bundle.Name] = known;
            }
        });

        var manifest = new Manifest();
        foreach (var bundle in bundles)
        {
            if (entries.TryGetValue(bundle.Name, out var entry))
                manifest.Bundles[bundle.Name] = entry;
            foreach (var folder in bundle.Folders)
                manifest.Folders[folder] = bundle.Name;
        }
        manifest.Write(target);
        // Comes after the write, so that the manifest on disk doesn't name a file that is deleted
        // here.
        RemoveOthers(manifest);
        return made;
    }

    private Manifest.Entry? Make(Bundle bundle, string source)
    {
        var name = bundle.Name + ".bundle";
        var file = Path.Combine(target, name);
        // The name contains the source digest, so changed sources lead to another file. Without a
        // shared folder this is null, File.Exists returns false, and the bundle is drawn.
        var stored = Store == null ? null : Path.Combine(Store, $"{bundle.Name}-{source}");
        if (File.Exists(stored))
            File.Copy(stored, file + ".new", true);
        else if (!Draw(bundle, file + ".new"))
            return null;
        else if (stored != null)
            Keep(file + ".new", stored);
        File.Move(file + ".new", file, true);
        return new Manifest.Entry(name, new FileInfo(file).Length, Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(file))), source);
    }

    /// <summary>
    /// Adds a bundle to the shared folder. The file gets its final name only when it is complete, because another builder may read it at any moment.
    /// </summary>
    private static void Keep(string file, string stored)
    {
        var fresh = $"{stored}.{Environment.ProcessId}";
        File.Copy(file, fresh, true);
        File.Move(fresh, stored, true);
    }

    private bool Draw(Bundle bundle, string file)
    {
        var watch = Stopwatch.StartNew();
        var package = new Package();
        try
        {
            bundle.Make(package);
        }
        catch (Exception e) when (FaultsIn(e) is { Count: > 0 } found)
        {
            foreach (var fault in found)
                faults.Add(fault.File, fault.Line, fault.Message);
            return false;
        }

        package.Write(file);
        if (watch.ElapsedMilliseconds > 500)
            log.WriteLine($"  {bundle.Name}: {package.Count} assets in {watch.Elapsed.TotalSeconds:0.0} s");
        return true;
    }

    /// <summary>
    /// Parallel loops wrap faults in an AggregateException, which may be nested. Two faults give a
    /// list of two. A fault beside an IOException gives an empty list, so Draw doesn't catch the
    /// exception and the run ends.
    /// </summary>
    private static List<FaultException> FaultsIn(Exception error) => error switch
    {
        FaultException fault => [fault],
        AggregateException many when many.Flatten().InnerExceptions is var inner
            && inner.All(e => e is FaultException) => [.. inner.Cast<FaultException>()],
        _ => [],
    };

    private bool IsWhole(Manifest.Entry entry)
    {
        var file = new FileInfo(Path.Combine(target, entry.File));
        return file.Exists && file.Length == entry.Size;
    }

    private string SourceDigest(Bundle bundle)
    {
        using var sum = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var file in bundle.Sources.Distinct().Order(StringComparer.Ordinal))
        {
            // Relative paths with forward slashes give the same digest in checkouts at different
            // places, so they can share stored bundles.
            sum.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(root, file).Replace('\\', '/')));
            sum.AppendData(digests.GetOrAdd(file, path => SHA256.HashData(File.ReadAllBytes(path))));
        }
        return Convert.ToHexStringLower(sum.GetHashAndReset());
    }

    /// <summary>Deletes bundles that are no longer in the manifest.</summary>
    private void RemoveOthers(Manifest manifest)
    {
        var files = manifest.Bundles.Values.Select(entry => entry.File).ToHashSet();
        // The pattern also matches leftovers of an interrupted run, such as ui.bundle.new, which
        // no entry names.
        foreach (var file in Directory.EnumerateFiles(target, "*.bundle*"))
        {
            if (!files.Contains(Path.GetFileName(file)))
                File.Delete(file);
        }
    }
}
