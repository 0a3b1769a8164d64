namespace Hufu.Game.Core;

/// <summary>A file that is being downloaded under another name, until all of it is here.</summary>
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

    /// <summary>Bytes that an earlier attempt left.</summary>
    public long Present { get; }

    private string PartPath => $"{path}.tmp_";

    /// <summary>Takes the next piece. A server that doesn't continue sends the whole file: it starts again.</summary>
    public void Write(ReadOnlyMemory<byte> piece, bool isContinued)
    {
        if (!hasBegun && !isContinued)
            stream.SetLength(0);
        hasBegun = true;
        stream.Write(piece.Span);
    }

    /// <summary>Answers null when the file is whole and in its place, else what is wrong with it.</summary>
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

    /// <summary>Throws away what can't be continued, and hands the reason on.</summary>
    public string Drop(string reason)
    {
        stream.SetLength(0);
        return reason;
    }

    public void Dispose() => stream.Dispose();
}
