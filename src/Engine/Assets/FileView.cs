/*
 * Maps a byte range read-only and holds its pointer, so that callers can read through Address
 * until Dispose unmaps it.
 */
using System.IO.MemoryMappedFiles;
using Microsoft.Win32.SafeHandles;

namespace Hufu.Engine;

/// <summary>Maps a part of a file into memory. Only the parts that are read take up memory.</summary>
public sealed unsafe class FileView : IDisposable
{
    private readonly MemoryMappedFile file;
    private readonly MemoryMappedViewAccessor view;

    public FileView(SafeFileHandle file, long start, long length)
    {
        this.file = MemoryMappedFile.CreateFromFile(file, null, 0, MemoryMappedFileAccess.Read, HandleInheritability.None, leaveOpen: true);
        view = this.file.CreateViewAccessor(start, length, MemoryMappedFileAccess.Read);
        Length = length;
        byte* address = null;
        view.SafeMemoryMappedViewHandle.AcquirePointer(ref address);
        // The mapping starts at an allocation boundary, so the offset leads to the requested byte:
        // with 65536-byte steps, start 70000 gives 4464.
        Address = (nint)(address + view.PointerOffset);
    }

    public nint Address { get; }

    public long Length { get; }

    public void Dispose()
    {
        // Balances AcquirePointer in the constructor. Address must not be used afterwards.
        view.SafeMemoryMappedViewHandle.ReleasePointer();
        view.Dispose();
        file.Dispose();
    }
}
