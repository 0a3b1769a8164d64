using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Writes numbers to a stream of fixed size, reads them back, and logs the stream's position.</summary>
[Harness("stream", "writing to and reading from memory")]
public sealed class TestStream : Component
{
    protected override void OnStart()
    {
        using var stream = new MemoryStream(new byte[1024]);
        var writer = new BinaryWriter(stream);
        var reader = new BinaryReader(stream);
        Tell();
        writer.Write(123);
        Tell();
        writer.Write(790);
        Tell();
        stream.Position = 0;
        reader.ReadInt32();
        Tell();
        reader.ReadInt32();
        Tell();
        stream.Position = 0;
        Tell();

        void Tell() => Log.Info($"stream pos: {stream.Position}, size: {stream.Length}, capacity: {stream.Capacity}");
    }
}
