using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Extracts update archives on a background thread. The files stay in a separate folder until their digests have been checked.</summary>
internal sealed class UpdateExtractor(string archiveFolder, IReadOnlyList<DownloadList.Record> updates)
{
    /// <summary>How full the progress bar is when all files are unpacked. The rest of the bar is for switching to the new content.</summary>
    private const float UnpackingShare = 0.9f;

    private const long LargestManifest = 16 << 20;

    /// <summary>Maximum size in bytes of a bundle whose size isn't listed in the manifest.</summary>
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
            // Delete the archive in any case: a damaged one must be downloaded again, and a good one is no longer needed.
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

    /// <summary>Extracts a file. Throws an exception if the file is larger than <paramref name="mostBytes"/>.</summary>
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

    /// <summary>
    /// Moves the extracted files to the content folder. The manifest is moved last, so that the update is repeated if the program ends before that.
    /// </summary>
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

    /// <summary>Stores the version of an update, which is part of its file name: 'base_1042.zip' is version 1042.</summary>
    private static void RememberVersion(string fileName)
    {
        if (Path.GetFileNameWithoutExtension(fileName).Split('_') is not [_, var version])
            return;
        AssetBundleManager.Info($"Asset bundle version found:{version}");
        KeptFile.Write(AssetBundleManager.VersionPath, Encoding.UTF8.GetBytes(version));
    }
}
