using System.Security.Cryptography;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// One look at the content server: which updates lead from the content in use to the newest. When it is done, the downloads can be
/// started, and after them the extraction.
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

    /// <summary>What went wrong, or null.</summary>
    public string? Error { get; private set; }

    public bool HasUpdates => updates.Count > 0;

    /// <summary>The downloads that are still to be made; null until the check is done and after an error.</summary>
    public AssetBundleDownloader? Downloader { get; private set; }

    /// <summary>Unpacked archives lie beside the bundles, never among them.</summary>
    private static string ArchiveFolder => Path.Combine(Utility.GetDownloadAssetsPath, ".archives");

    /// <summary>
    /// Puts the downloaded content into use. Progress goes from 0 to 1, and at 1 the new content is in use; an error ends it and leaves
    /// the content as it was.
    /// </summary>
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

    /// <summary>Finds the way to the newest content; answers what stands in it.</summary>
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
