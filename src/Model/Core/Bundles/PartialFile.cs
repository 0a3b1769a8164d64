namespace Hufu.Game.Core;

/// <summary>A file that is being downloaded. It has a temporary name until it is complete.</summary>
internal sealed class PartialFile : IDisposable
{
    private readonly string path;
    private readonly long size;
    private readonly FileStream stream;
    private bool hasBegun;

    public PartialFile(string path, long size)
    {
        this.path = path;
        this.size = size;
        stream = new FileStream(PartPath, FileMode.OpenOrCreate, FileAccess.Write);
        if (stream.Length >= size)
            stream.SetLength(0);
        Present = stream.Length;
        stream.Position = Present;
    }

    /// <summary>Number of bytes that an earlier attempt downloaded.</summary>
    public long Present { get; }

    private string PartPath => $"{path}.tmp_";

    /// <summary>Appends received data.</summary>
    /// <param name="isContinued">False if the server sends the whole file again instead of continuing; the earlier part is then discarded.</param>
    public void Write(ReadOnlyMemory<byte> piece, bool isContinued)
    {
        if (!hasBegun && !isContinued)
            stream.SetLength(0);
        hasBegun = true;
        stream.Write(piece.Span);
    }

    /// <summary>Gives the complete file its final name. Returns null on success, otherwise what went wrong.</summary>
    public string? Finish()
    {
        if (stream.Length != size)
            return Drop($"{stream.Length} bytes came in place of {size}");
        stream.Dispose();
        try
        {
            File.Move(PartPath, path, overwrite: true);
            return null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return fault.Message;
        }
    }

    /// <summary>Discards the downloaded data, so that the next attempt starts from the beginning.</summary>
    /// <param name="reason">What went wrong.</param>
    /// <returns>The reason, so that the caller can return it as its own result.</returns>
    public string Drop(string reason)
    {
        stream.SetLength(0);
        return reason;
    }

    public void Dispose() => stream.Dispose();
}
