using System.Security.Cryptography;
using System.Text;
using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>Loads pictures from web addresses. The most recent ones are cached on disk.</summary>
public static class WebImage
{
    private const int MaxCount = 20;
    private const double Timeout = 20;

    /// <summary>Whether to ask the server for a newer version of a cached picture before the picture is shown.</summary>
    public static bool IsRevalidating { get; set; }

    private static string Folder => Path.Combine(Machine.DataFolder, "Resources");

    /// <summary>Loads the picture, then calls <paramref name="onFinish"/>. If that fails, calls <paramref name="onError"/> instead.</summary>
    /// <param name="isLocal">True to use a cached copy without asking the server whether it has changed.</param>
    public static void SetImage(string address, Action<Texture>? onFinish, Action? onError, bool isLocal = false)
    {
        if (address.Length == 0)
            onError?.Invoke();
        else
            CoroutineManager.Instance.StartTask(Load(address, onFinish, onError, isLocal || !IsRevalidating));
    }

    private static IEnumerator<Wait> Load(string address, Action<Texture>? onFinish, Action? onError, bool takesCopy)
    {
        var copy = new Copy(address);
        var kept = copy.Read();
        var picture = takesCopy ? kept : null;
        if (picture == null)
        {
            var request = WebRequest.Get(address);
            request.TimeoutSeconds = Timeout;
            if (kept != null)
                copy.AddConditions(request);
            yield return Wait.For(request.Send());
            picture = request.Status == 304 ? kept : Take(request, copy);
        }

        if (picture != null)
            onFinish?.Invoke(picture);
        else
            onError?.Invoke();
    }

    private static Texture? Take(WebRequest request, Copy copy)
    {
        if (request.Error != null)
        {
            Log.Error($"webimage load fail :{request.Error}");
            return null;
        }

        if (Decode(request.Bytes) is not { } picture)
            return null;
        copy.Write(request);
        return picture;
    }

    private static Texture? Decode(byte[] file)
    {
        try
        {
            var picture = Pictures.Read(file);

            // Decode the pixels now, so that a damaged picture fails here and not while it is drawn.
            _ = picture.Pixels;
            return picture;
        }
        catch (InvalidDataException fault)
        {
            Log.Error($"webimage load fail :{fault.Message}");
            return null;
        }
    }

    private static void RemoveOldest()
    {
        var files = new DirectoryInfo(Path.Combine(Folder, "Texture")).GetFiles();
        foreach (var old in files.OrderByDescending(static file => file.LastAccessTimeUtc).Skip(MaxCount))
        {
            foreach (var kind in new[] { "Texture", "Etag", "LastModified" })
                File.Delete(Path.Combine(Folder, kind, old.Name));
        }
    }

    /// <summary>A cached picture from the web, with the cache headers that the server sent.</summary>
    /// <param name="address">The web address of the picture.</param>
    private sealed class Copy(string address)
    {
        private readonly string name = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(address)));

        private string PicturePath => PathOf("Texture");

        /// <summary>Returns the cached picture, or null if it is missing or damaged.</summary>
        public Texture? Read() => KeptFile.Read(PicturePath, file =>
        {
            File.SetLastAccessTimeUtc(PicturePath, DateTime.UtcNow);
            return Decode(file);
        });

        public void AddConditions(WebRequest request)
        {
            AddCondition(request, "If-None-Match", "Etag");
            AddCondition(request, "If-Modified-Since", "LastModified");
        }

        public void Write(WebRequest request)
        {
            try
            {
                Write("Etag", Encoding.UTF8.GetBytes(request.AnswerHeader("ETag")));
                Write("LastModified", Encoding.UTF8.GetBytes(request.AnswerHeader("Last-Modified")));
                Write("Texture", request.Bytes);
                RemoveOldest();
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                Log.Error($"The picture can't be kept: {fault.Message}");
            }
        }

        private void AddCondition(WebRequest request, string header, string kind)
        {
            if (KeptFile.Read(PathOf(kind), Encoding.UTF8.GetString) is { } value)
                request.Headers[header] = value;
        }

        private void Write(string kind, byte[] content)
        {
            Directory.CreateDirectory(Path.Combine(Folder, kind));
            if (content.Length == 0)
                File.Delete(PathOf(kind));
            else
                File.WriteAllBytes(PathOf(kind), content);
        }

        private string PathOf(string kind) => Path.Combine(Folder, kind, name);
    }
}
