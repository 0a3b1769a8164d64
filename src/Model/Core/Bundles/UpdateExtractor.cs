using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Unpacks update archives beside the game. An archive is put into use only when its manifest is the one that the download list
/// promised and every bundle is the one that the manifest promises; until then nothing of it is where the game looks.
/// </summary>
internal sealed class UpdateExtractor(string archiveFolder, IReadOnlyList<DownloadList.Record> updates)
{
    /// <summary>Share of the progress that unpacking takes; the rest is the change to the new content.</summary>
    private const float UnpackingShare = 0.9f;

    private const long LargestManifest = 16 << 20;

    /// <summary>For a bundle whose size its manifest does not tell.</summary>
    private const long LargestUnlisted = 1 << 30;

    private readonly string folder = Utility.GetDownloadAssetsPath;
    private readonly string staging = Path.Combine(archiveFolder, ".unpacked");
    private readonly string manifestName = Utility.GetPlatformName;
    private readonly DownloadCache downloaded = new(AssetBundleManager.DownloadCachePath);
    private BundleManifest inUse = BundleManifest.Load(AssetBundleManager.ManifestPath) ?? new BundleManifest();
    private Action<float>? report;

    public void Start(Action<float>? onProgress, Action<string>? onError)
    {
        if (onProgress != null)
            report = progress => GameApp.RunOnMainThread(() => onProgress(progress));
        Background.Start(Run, fault => GameApp.RunOnMainThread(() => End(fault, onProgress, onError)));
    }

    private static void End(Exception? fault, Action<float>? onProgress, Action<string>? onError)
    {
        AssetBundleManager.ReloadManifest();
        if (fault == null)
        {
            AssetBundleManager.Info("Asset Bundle Update Extract Complete");
            onProgress?.Invoke(1);
            return;
        }

        Log.Error(fault);
        onError?.Invoke(fault.Message);
    }

    private Task Run()
    {
        report?.Invoke(0);
        downloaded.Load();
        for (var i = 0; i < updates.Count; i++)
        {
            var done = UnpackingShare * i / updates.Count;
            var share = UnpackingShare / updates.Count;
            Apply(updates[i], part => report?.Invoke(done + share * part));
        }

        return Task.CompletedTask;
    }

    private void Apply(DownloadList.Record update, Action<float> onPart)
    {
        var path = Path.Combine(archiveFolder, update.FileName);
        try
        {
            using (var archive = ZipFile.OpenRead(path))
                Unpack(archive, update.To, onPart);
            TakeIntoUse();
            RememberVersion(update.FileName);
        }
        finally
        {
            // A bad archive must be downloaded anew, a good one is not needed any more.
            File.Delete(path);
            if (Directory.Exists(staging))
                Directory.Delete(staging, recursive: true);
        }
    }

    private void Unpack(ZipArchive archive, string manifestDigest, Action<float> onPart)
    {
        Directory.CreateDirectory(staging);
        var manifestEntry = archive.GetEntry(manifestName) ?? throw new InvalidDataException($"The update has no manifest '{manifestName}'.");
        var manifestPath = Extract(manifestEntry, LargestManifest);
        var content = File.ReadAllBytes(manifestPath);
        if (!manifestDigest.Equals(Convert.ToHexString(MD5.HashData(content)), StringComparison.OrdinalIgnoreCase))
            throw new InvalidDataException("The manifest of the update is not the one that the server promised.");
        var manifest = BundleManifest.Read(content);
        RefuseIfIncomplete(archive, manifest);
        var count = 0;
        foreach (var entry in archive.Entries)
        {
            if (entry != manifestEntry)
                ExtractBundle(entry, manifest.Bundles.GetValueOrDefault(entry.FullName));
            onPart(++count / (float)archive.Entries.Count);
        }

        inUse = manifest;
    }

    private void RefuseIfIncomplete(ZipArchive archive, BundleManifest manifest)
    {
        foreach (var (name, bundle) in manifest.Bundles)
        {
            var isUnchanged = bundle.Digest.Equals(inUse.Bundles.GetValueOrDefault(name)?.Digest, StringComparison.OrdinalIgnoreCase);
            if (!isUnchanged && archive.GetEntry(name) == null)
                throw new InvalidDataException($"The update lacks the bundle '{name}' that its manifest changes.");
        }
    }

    private void ExtractBundle(ZipArchiveEntry entry, BundleManifest.Entry? listed)
    {
        if (listed == null || !listed.IsIn(Extract(entry, listed.Size > 0 ? listed.Size : LargestUnlisted)))
            throw new InvalidDataException($"The bundle '{entry.FullName}' of the update is not the one that its manifest lists.");
    }

    /// <summary>An archive gives no more bytes of an entry than it announces.</summary>
    private string Extract(ZipArchiveEntry entry, long mostBytes)
    {
        if (!DownloadList.IsFileName(entry.FullName))
            throw new InvalidDataException($"The update holds a file '{entry.FullName}' that belongs nowhere.");
        if (entry.Length > mostBytes)
            throw new InvalidDataException($"The file '{entry.FullName}' of the update is larger than it may be.");
        var path = Path.Combine(staging, entry.FullName);
        entry.ExtractToFile(path, overwrite: true);
        return path;
    }

    /// <summary>The manifest goes last: as long as the old one is in place, the update counts as not made and is made again.</summary>
    private void TakeIntoUse()
    {
        foreach (var path in Directory.GetFiles(staging))
        {
            if (Path.GetFileName(path) != manifestName)
                Place(Path.GetFileName(path));
        }

        downloaded.Save();
        Place(manifestName);
        downloaded.Save();
    }

    private void Place(string name)
    {
        File.Move(Path.Combine(staging, name), Path.Combine(folder, name), overwrite: true);
        downloaded.Add(name);
    }

    /// <summary>An archive named 'base_1042.zip' brings version 1042.</summary>
    private static void RememberVersion(string fileName)
    {
        if (Path.GetFileNameWithoutExtension(fileName).Split('_') is not [_, var version])
            return;
        AssetBundleManager.Info($"Asset bundle version found:{version}");
        KeptFile.Write(AssetBundleManager.VersionPath, Encoding.UTF8.GetBytes(version));
    }
}
