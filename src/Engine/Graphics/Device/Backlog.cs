using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>
/// Limits the number of batches that are queued for software rendering. The driver stores half a kilobyte per triangle before it draws a batch. It
/// keeps this memory until a later batch reuses it. Without a limit, a single crowded moment would permanently cost tens of megabytes.
/// </summary>
internal sealed class Backlog(GL gl)
{
    private nint last;

    /// <summary>
    /// A second fence for the last batch, created right after <see cref="last"/> and stored in the same memory. The driver only frees this memory
    /// when both fences are deleted, so this one is deleted later to keep the memory valid. <see cref="EndPiece"/> explains why this is needed.
    /// </summary>
    private nint lastHold;

    /// <summary>The second fence of the batch before the last one.</summary>
    private nint passedHold;

    /// <summary>Ends a batch. If the batch before it is still being drawn, waits until it is finished.</summary>
    public void EndPiece()
    {
        var ended = Fence();
        var hold = Fence();
        if (last != 0)
            gl.ClientWaitSync(last, SyncObjectMask.Bit, ulong.MaxValue);
        gl.DeleteSync(last);
        last = ended;

        // The driver's threads still write to a fence shortly after ClientWaitSync has returned, so its memory must stay valid a little longer. They
        // have finished with it when they reach the fence of the next batch.
        gl.DeleteSync(passedHold);
        passedHold = lastHold;
        lastHold = hold;
    }

    private nint Fence() => gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
}
