/*
 * Brings the content up to date in a loop over the content servers. Each round of UpdateContent
 * checks, downloads and extracts, and the steps report failure through the shared field
 * updateError, where null means success so far. After an error, TryAgainForError picks the server
 * for the next round. A successful extraction is followed by another check, and the loop ends when
 * a check finds nothing new or a server's address is empty.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Tables;

namespace Hufu.Game.Startup;

/// <content>Updates the content. If a content server fails, the next one is tried.</content>
public sealed partial class UpdaterUI
{
    /// <summary>
    /// A float, so that divided sizes keep their fraction: 1536 bytes give 1.5.
    /// </summary>
    private const float Kilobyte = 1024;
    private const float Megabyte = 1024 * 1024;

    /// <summary>
    /// Each check overwrites this, so an error doesn't carry over into the next round.
    /// </summary>
    private string? updateError;
    /// <summary>
    /// Stays true once an extraction has succeeded, even if a later round fails.
    /// </summary>
    private bool hasNewContent;

    /// <summary>Keeps preloaded paintings in memory until the login scene uses them.</summary>
    private readonly List<IWaitable> prepared = [];

    /// <summary>Installs the latest content. If the player cancels this, the game quits.</summary>
    private IEnumerator<Wait> UpdateContent()
    {
        // The header has no increment, because only TryAgainForError may change the server. After
        // a success, the same server is checked again.
        for (assetServer = 0;;)
        {
            SetPromptText(Util._T("LOC_UPDATERUI_CHECKING_UPDATE"));
            ProgressBar.Node.Active = false;
            AssetBundleManager.BaseDownloadingURL = Config.AssetUrls[assetServer];
            Log.Info($"UpdaterUI DownloadUrl {AssetBundleManager.BaseDownloadingURL}");
            if (AssetBundleManager.BaseDownloadingURL.Length == 0)
                break;

            var request = AssetBundleManager.CheckUpdate();
            yield return Wait.For(request);
            updateError = request.Error;
            if (updateError == null && !request.HasUpdates)
                break;
            // An update without files to download goes straight to extraction.
            if (updateError == null && request.Downloader is { Downloads.Count: > 0 } downloader)
                yield return Wait.For(Download(downloader));
            if (updateError == null)
                yield return Wait.For(Extract(request));
            if (updateError != null)
                yield return Wait.For(TryAgainForError(updateError));
        }

        SetPromptText(Util._T("LOC_UPDATERUI_LATEST_VERSION"));
        PrepareLogin();
        yield return Wait.RealSeconds(LatestVersionSeconds);
    }

    /// <summary>Preloads the large paintings of the login scene while the player reads that everything is up to date.</summary>
    private void PrepareLogin() => LoginModelTable.Instance.each(row => prepared.Add(LoginHero2.Prepare(row)));

    private IEnumerator<Wait> Download(AssetBundleDownloader downloader)
    {
        var files = downloader.Downloads;
        if (!PlatformUtils.IsVietnam())
            yield return Wait.For(AskToDownload(files));

        downloader.StartDownloadAll();
        ProgressBar.Value = 0;
        ProgressBar.Node.Active = !Config.GetBool(RemoteConfigNames.UpdaterUI.HIDE_PROGRESS_BAR, false);
        // The files are awaited in list order, although they were all started together. One that
        // has finished in the meantime passes without a wait, and the first one with an error ends
        // the method.
        for (var i = 0; i < files.Count; i++)
        {
            var file = files[i];
            for (var nextText = 0.0; !file.IsDone;)
            {
                ProgressBar.Value = file.Progress;
                // The bar moves every frame, but the text changes at most once per second, so that
                // it stays readable. Starting nextText at 0 shows each file's first text without
                // delay.
                if (file.IsDownloading && Time.RealNow >= nextText)
                {
                    nextText = Time.RealNow + 1;
                    SetPromptText(Util.Fill(
                        "LOC_UPDATERUI_DOWNLOAD_FILE_NUMBER",
                        file.Name, i + 1, files.Count, file.Speed / Kilobyte, file.DownloadedSize / Megabyte, file.Size / Megabyte));
                }

                yield return Wait.Frame;
            }

            if (file.Error == null)
                continue;
            updateError = $"{file.Name} {file.Error}";
            yield break;
        }
    }

    private IEnumerator<Wait> AskToDownload(IReadOnlyList<DownloadStatus> files)
    {
        var size = files.Sum(static file => file.Size) / Megabyte;
        // In Korea the dialog has a yes and a no button. Elsewhere it has one large button, and
        // closing the window means no.
        yield return Wait.For(Dialog.Show(Util.Fill("LOC_UPDATERUI_DOWNLOAD_FILE_ASK", files.Count, size), isConfirmBox: !PlatformUtils.IsKorea()));
        // The question about mobile data uses the same dialog and overwrites isYes, so the check
        // below covers both answers.
        if (Dialog.isYes && !PlatformUtils.IsKorea() && Machine.Reachability == Reachability.Carrier)
            yield return Wait.For(Dialog.Show(Util._T("LOC_UPDATERUI_NO_WIFI_ASK")));
        if (!Dialog.isYes)
            yield return Wait.For(Cancel());
    }

    private IEnumerator<Wait> Extract(AssetBundleUpdateRequest request)
    {
        SetPromptText(Util._T("LOC_UPDATERUI_UPCOMPRESS_DATA"));
        var isDone = false;
        request.ExtractUpdates(
            progress =>
            {
                ProgressBar.Value = progress;
                isDone = progress >= 1;
            },
            error => updateError = error);
        // Waiting for the error too keeps a failed extraction, which may never reach a progress of
        // 1, from blocking the update.
        yield return Wait.Until(() => isDone || updateError != null);
        hasNewContent |= isDone;
    }

    /// <summary>Continues with the next content server. After the last one, the player decides whether to try again.</summary>
    private IEnumerator<Wait> TryAgainForError(string error)
    {
        Log.Error(error);
        // With three addresses, errors on servers 0 and 1 lead to the next one, and an error on
        // server 2 leads to the question below.
        if (assetServer + 1 < Config.AssetUrls.Count)
        {
            SetPromptText(Util._T("LOC_UPDATERUI_CHANGE_DOWNLOAD_ROUTE"));
            yield return Wait.RealSeconds(ChangeServerSeconds);
            assetServer++;
            yield break;
        }

        SetPromptText($"Error: {error}");
        yield return Wait.For(Dialog.Show(Util._T("LOC_UPDATERUI_DOWNLOAD_ERROR_ASK")));
        // If the player agrees, the next round starts again at the first server.
        assetServer = 0;
        if (!Dialog.isYes)
            yield return Wait.For(Cancel());
    }

    private IEnumerator<Wait> Cancel()
    {
        ProgressBar.Node.Active = false;
        SetPromptText(Util._T("LOC_UPDATERUI_UPDATE_CANCELD"));
        Quit();
        yield return Wait.Frame;
    }
}
