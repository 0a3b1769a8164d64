/*
 * Runs the downloads in a coroutine: StartDownloadAll starts Run, which waits for one Download at
 * a time. Download opens the partial file, sends a request whose receiver writes arriving pieces
 * into it, and updates the DownloadStatus every frame, where callers can follow the progress.
 * Complete then checks the answer and finishes the partial file. A failure to open or fetch a file
 * is stored in the status, which ends Run.
 */
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Downloads update archives one after another. It stops at the first error. The next attempt continues with the interrupted file, at the byte where
/// the download stopped.
/// </summary>
public sealed class AssetBundleDownloader
{
    /// <summary>Average speed in bytes per second below which a download times out.</summary>
    public const int MINIMAL_AVG_DOWNLOAD_SPEED = 30720;

    private const int ShortestTimeout = 5;

    private readonly string folder;
    /// <summary>
    /// Never reset, so one instance goes through its list only once, even after an error.
    /// </summary>
    private bool isStarted;

    internal AssetBundleDownloader(string folder, IEnumerable<DownloadStatus> files)
    {
        this.folder = folder;
        Downloads = [.. files];
    }

    public IReadOnlyList<DownloadStatus> Downloads { get; }

    public void StartDownloadAll()
    {
        if (isStarted)
            return;
        isStarted = true;
        GameApp.StartCoroutine(Run());
    }

    private IEnumerator<Wait> Run()
    {
        foreach (var file in Downloads)
        {
            yield return Wait.For(Download(file));
            if (file.Error != null)
                yield break;
            AssetBundleManager.Info($"{file.Name} Downloaded");
        }

        AssetBundleManager.Info("Asset Bundle Download Complete");
    }

    private IEnumerator<Wait> Download(DownloadStatus status)
    {
        status.IsDownloading = true;
        using var part = Open(status);
        if (part != null)
        {
            var request = Request(status, part);
            var start = Time.RealNow;
            for (request.Send(); !request.IsDone;)
            {
                yield return Wait.Frame;
                // A 206 answer holds only the missing part. With 400 bytes present and 100
                // received, that makes 500; any other answer counts as 100.
                status.DownloadedSize = request.ReceivedBytes + (request.Status == 206 ? part.Present : 0);
                status.Speed = (int)(request.ReceivedBytes / Math.Max(Time.RealNow - start, 0.001));
            }

            status.Error = Complete(part, request);
        }

        status.IsDownloading = false;
        // Also set after a failure, so success needs a null Error too.
        status.IsDone = true;
    }

    private PartialFile? Open(DownloadStatus status)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new PartialFile(Path.Combine(folder, status.Name), status.Size);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            status.Error = fault.Message;
            return null;
        }
    }

    private static WebRequest Request(DownloadStatus status, PartialFile part)
    {
        var request = WebRequest.Get(AssetBundleManager.GetDownloadUrl(status.Name));
        if (part.Present > 0)
            request.Headers["Range"] = $"bytes={part.Present}-{status.Size}";
        // With 3,072,000 bytes missing, the limit is 100 seconds. The minimum keeps a nearly
        // complete file from getting 0.
        request.TimeoutSeconds = Math.Max((status.Size - part.Present) / MINIMAL_AVG_DOWNLOAD_SPEED, ShortestTimeout);
        request.MostBytes = status.Size;
        // The status is read as each piece arrives, because it isn't known before the server
        // answers.
        request.Receiver = piece => part.Write(piece, isContinued: request.Status == 206);
        return request;
    }

    /// <summary>Finishes a download. Returns null if the file is complete, otherwise what went wrong.</summary>
    private static string? Complete(PartialFile part, WebRequest request)
    {
        if (request.Status is not (0 or 200 or 206))
            return $"Http Error {request.Status}";
        if (request.Error != null)
            return request.Error;
        var range = request.AnswerHeader("Content-Range");
        // The pieces of a 206 answer were written as a continuation, so a different starting point
        // would corrupt the file. With 400 bytes present, the header must begin with "bytes 400-".
        if (request.Status == 206 && !range.StartsWith($"bytes {part.Present}-", StringComparison.Ordinal))
            return part.Drop($"The server went on at '{range}', not at byte {part.Present}");
        return part.Finish();
    }
}
