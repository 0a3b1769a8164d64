using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>
/// Limits the number of batches that are queued for software rendering. The driver stores half a kilobyte per triangle before it draws a batch and
/// keeps this memory, with all textures in use, until a later batch reuses it. Without a limit, a single crowded moment would permanently cost tens
/// of megabytes.
/// </summary>
internal sealed class Backlog(GL gl)
{
    private nint last;

    /// <summary>
    /// A second fence for the last batch. The driver frees a fence's memory after it was waited for, so this one is never waited for and keeps that
    /// memory valid.
    /// </summary>
    private nint lastHold;

    /// <summary>The same kind of fence for the batch before the last one.</summary>
    private nint passedHold;

    /// <summary>Ends a batch. The next batch can be collected while this one is drawn, but the one after that has to wait.</summary>
    public void EndPiece()
    {
        var ended = Fence();
        var hold = Fence();
        if (last != 0)
            gl.ClientWaitSync(last, SyncObjectMask.Bit, ulong.MaxValue);
        gl.DeleteSync(last);
        last = ended;

        // The driver's threads still write to a fence shortly after the waiting thread has continued. Deleting it too early would make them write to
        // freed memory. Once they have reached the next fence, this one can be deleted.
        gl.DeleteSync(passedHold);
        passedHold = lastHold;
        lastHold = hold;
    }

    private nint Fence() => gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
}
