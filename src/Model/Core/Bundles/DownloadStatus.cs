namespace Hufu.Game.Core;

/// <summary>How far the download of one file is.</summary>
public sealed class DownloadStatus(string name, long size)
{
    public string Name { get; } = name;

    public long Size { get; } = size;

    public bool IsDownloading { get; internal set; }

    public bool IsDone { get; internal set; }

    /// <summary>What went wrong, or null.</summary>
    public string? Error { get; internal set; }

    /// <summary>Bytes that are here, those of an earlier attempt included.</summary>
    public long DownloadedSize { get; internal set; }

    /// <summary>Bytes a second.</summary>
    public int Speed { get; internal set; }

    public float Progress => Size > 0 ? (float)DownloadedSize / Size : 0;
}
