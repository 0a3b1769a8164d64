using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Storage;

/// <summary>Converts the pieces of the realm's stored data (each is a <see cref="Part"/>) to bytes and back.</summary>
internal sealed class PartCodec(Realm realm)
{
    private readonly BinaryWriter writer = new(new MemoryStream());

    /// <summary>Converts a part (a stored piece of the realm's data) to bytes. The returned bytes are valid until the next call.</summary>
    public ReadOnlySpan<byte> Write(Part part)
    {
        var stream = (MemoryStream)writer.BaseStream;
        stream.SetLength(0);
        StoredForm.Of(part.GetType()).Write(writer, part);
        return stream.GetBuffer().AsSpan(0, (int)stream.Length);
    }

    public void Read(byte[] stored, Part part) => StoredForm.Of(part.GetType()).Read(new BinaryReader(new MemoryStream(stored)), part, realm);
}
