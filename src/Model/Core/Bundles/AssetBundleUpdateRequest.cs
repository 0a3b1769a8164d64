using System.Security.Cryptography;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Asks the content server which updates lead from the current content to the newest. When the request is done, download the updates with <see
/// cref="Downloader"/> and then call <see cref="ExtractUpdates"/>.
/// </summary>
public sealed class AssetBundleUpdateRequest : IWaitable
{
    private const double ListTimeout = 5;

    private List<DownloadList.Record> updates = [];

    internal AssetBundleUpdateRequest()
    {
        if (AssetBundleManager.UseInternalOnly)
            IsDone = true;
        else
            GameApp.StartCoroutine(Run());
    }

    public bool IsDone { get; private set; }

    /// <summary>What went wrong. Null if there was no error.</summary>
    public string? Error { get; private set; }

    public bool HasUpdates => updates.Count > 0;

    /// <summary>Downloads the archives that are still missing. Null until the check is done and after an error.</summary>
    public AssetBundleDownloader? Downloader { get; private set; }

    /// <summary>Folder of the downloaded archives, separate from the bundles in use.</summary>
    private static string ArchiveFolder => Path.Combine(Utility.GetDownloadAssetsPath, ".archives");

    /// <summary>Extracts the downloaded archives and switches to the new content. After an error the old content stays in use.</summary>
    /// <param name="onProgress">Receives values from 0 to 1. At 1 the new content is in use.</param>
    public void ExtractUpdates(Action<float>? onProgress, Action<string>? onError)
    {
        AssetBundleManager.Info("Asset Bundle Update Start Extract");
        new UpdateExtractor(ArchiveFolder, updates).Start(onProgress, onError);
    }

    private IEnumerator<Wait> Run()
    {
        if (!TrustedAddress.IsTrusted(AssetBundleManager.BaseDownloadingURL))
        {
            End("manifest The address is not encrypted");
            yield break;
        }

        var request = WebRequest.Get(AssetBundleManager.GetDownloadUrl("downloads.txt"));
        request.TimeoutSeconds = ListTimeout;
        yield return Wait.For(request.Send());
        End(request switch
        {
            { Status: 404 } => Resolve(""),
            { Status: 200, Error: null } => Resolve(request.Text),
            { Status: 0 or 200 } => $"manifest {request.Error}",
            _ => $"manifest Http Error {request.Status}",
        });
    }

    private void End(string? error)
    {
        Error = error;
        IsDone = true;
    }

    /// <summary>Finds the updates that lead to the newest content. Returns an error message, or null on success.</summary>
    private string? Resolve(string list)
    {
        try
        {
            var digest = Convert.ToHexStringLower(MD5.HashData(File.ReadAllBytes(AssetBundleManager.ManifestPath)));
            Log.Info($"Current Manifest MD5 {digest}");
            var offers = new DownloadList(list);
            var found = offers.ResolveFiles(digest);
            if (!AssetBundleManager.IsFullPackage())
            {
                if (offers.ResolveFullPackageFile(digest) is not { } whole)
                    return $"download list Error can not find full package file for {digest}";
                found.Insert(0, whole);
            }

            foreach (var update in found)
                Log.Info($"Found Download Record {update.FileName} {update.From} {update.To}");
            updates = found;
            Downloader = new AssetBundleDownloader(ArchiveFolder, found.Where(IsMissing).Select(update => new DownloadStatus(update.FileName, update.Size)));
            return null;
        }
        catch (Exception fault) when (fault is FormatException or IOException or UnauthorizedAccessException)
        {
            return fault.Message;
        }
    }

    private static bool IsMissing(DownloadList.Record update) => !File.Exists(Path.Combine(ArchiveFolder, update.FileName));
}
