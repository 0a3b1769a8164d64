using System.Globalization;
using System.Text;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// The log files of this run and of the previous one. Can be written from any thread. If the disk is full, lines are lost but the game continues.
/// </summary>
public sealed class RunLog(string name)
{
    /// <summary>
    /// Maximum size of the log file in bytes. When the file is full, its second half is deleted. The first half stays, because most problems start
    /// there.
    /// </summary>
    private const long MostBytes = 8 << 20;

    private const double UploadTimeout = 20;

    private readonly Lock access = new();
    private StreamWriter? writer;
    private volatile bool hasError;

    public string FilePath => Path.Combine(Machine.DataFolder, $"{name}.txt");

    public string LastFilePath => Path.Combine(Machine.DataFolder, $"last_{name}.txt");

    public string ErrorFlagPath => Path.Combine(Machine.DataFolder, $"has_{name}_error");

    /// <summary>Whether an error has occurred since the last upload, in this run or an earlier one.</summary>
    public bool HasError => hasError;

    /// <summary>Renames the log file of the previous run and starts a new one, which is closed when the game quits.</summary>
    public void Open()
    {
        Close();
        try
        {
            Directory.CreateDirectory(Machine.DataFolder);
            if (File.Exists(FilePath))
                File.Move(FilePath, LastFilePath, overwrite: true);
            writer = new StreamWriter(new FileStream(FilePath, FileMode.Create, FileAccess.Write, FileShare.ReadWrite)) { AutoFlush = true };
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error(fault);
        }

        hasError = File.Exists(ErrorFlagPath);
        GameApp.OnQuit -= Close;
        GameApp.OnQuit += Close;
    }

    public void Write(string text)
    {
        lock (access)
        {
            try
            {
                if (writer?.BaseStream.Length >= MostBytes)
                {
                    writer.BaseStream.SetLength(MostBytes / 2);
                    writer.Write("\n... Lines were left out here.\n");
                }

                writer?.Write(text);
            }
            catch (IOException)
            {
                writer = null;
            }
        }
    }

    public void RememberError()
    {
        if (hasError)
            return;
        hasError = true;
        try
        {
            File.WriteAllBytes(ErrorFlagPath, []);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Write($"Warning The error can't be remembered: {fault.Message}\n\n");
        }
    }

    /// <summary>Returns the logs of the previous run and of this one.</summary>
    public string ReadAll()
    {
        lock (access)
            return string.Join('\n', new[] { LastFilePath, FilePath }.Where(File.Exists).Select(ReadShared));
    }

    /// <summary>
    /// Uploads the log files of this run and of the previous one to a log server. An automatic upload only takes place if an error has occurred.
    /// </summary>
    public void Upload(string address, string logId, LogSystem.LogUploadCallback callback, bool isAutomatic)
    {
        if (isAutomatic && !HasError)
            callback("", "");
        else
            GameApp.StartCoroutine(Send(address, logId, callback, isAutomatic));
    }

    private static string ReadShared(string path)
    {
        using var reader = new StreamReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd();
    }

    private IEnumerator<Wait> Send(string address, string logId, LogSystem.LogUploadCallback callback, bool isAutomatic)
    {
        var form = new WebForm()
            .Add("uploadfile", Encoding.UTF8.GetBytes(ReadAll()), $"{logId}.txt", "text/plain")
            .Add("autoUpload", isAutomatic ? "true" : "false");
        var request = WebRequest.Post(address, form);
        request.Headers["Token"] = LogSystem.GenerateUploadToken();
        request.TimeoutSeconds = UploadTimeout;
        yield return Wait.For(request.Send());
        if (request is { Succeeded: true, Status: 200 })
        {
            File.Delete(ErrorFlagPath);
            hasError = false;
            callback("", logId);
            yield break;
        }

        callback(request.Status == 0 ? request.Error! : request.Status.ToString(CultureInfo.InvariantCulture), "");
    }

    private void Close()
    {
        lock (access)
        {
            writer?.Dispose();
            writer = null;
        }
    }
}
