namespace Hufu.Game.Core;

/// <summary>Progress of the download of one file.</summary>
public sealed class DownloadStatus(string name, long size)
{
    public string Name { get; } = name;

    public long Size { get; } = size;

    public bool IsDownloading { get; internal set; }

    public bool IsDone { get; internal set; }

    /// <summary>What went wrong. Null if there was no error.</summary>
    public string? Error { get; internal set; }

    /// <summary>Downloaded bytes, including those of earlier attempts.</summary>
    public long DownloadedSize { get; internal set; }

    /// <summary>Download speed in bytes per second.</summary>
    public int Speed { get; internal set; }

    public float Progress => Size > 0 ? (float)DownloadedSize / Size : 0;
}
