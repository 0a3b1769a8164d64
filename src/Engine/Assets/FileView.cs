using System.IO.MemoryMappedFiles;

namespace Hufu.Engine;

/// <summary>A part of a file that is read where it lies: only what is touched takes memory.</summary>
public sealed unsafe class FileView : IDisposable
{
    private readonly MemoryMappedFile file;
    private readonly MemoryMappedViewAccessor view;

    internal FileView(string path, long start, int length)
    {
        file = MemoryMappedFile.CreateFromFile(path, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
        view = file.CreateViewAccessor(start, length, MemoryMappedFileAccess.Read);
        byte* first = null;
        view.SafeMemoryMappedViewHandle.AcquirePointer(ref first);
        Address = (nint)(first + view.PointerOffset);
        Length = length;
    }

    public nint Address { get; }

    public int Length { get; }

    public void Dispose()
    {
        view.SafeMemoryMappedViewHandle.ReleasePointer();
        view.Dispose();
        file.Dispose();
    }
}
