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
    /// A second fence for the last batch, created right after <see cref="last"/>. The driver stores both fences in the same memory, and frees it only
    /// when both are deleted. The driver may still write to this memory for a moment after the batch is finished, so this fence is deleted later than
    /// <see cref="last"/>.
    /// </summary>
    private nint lastHold;

    /// <summary>
    /// The second fence of the batch before the last one; <see cref="lastHold"/> explains why there are two. It is deleted when the next batch ends.
    /// </summary>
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

        // The driver's threads may still write to a fence's memory for a moment after ClientWaitSync has returned. So this memory must not be freed
        // yet. The second fence of the same batch keeps it valid, and is only deleted when the next batch ends.
        gl.DeleteSync(passedHold);
        passedHold = lastHold;
        lastHold = hold;
    }

    private nint Fence() => gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
}
