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
    /// A second fence for the last batch, created right after <see cref="last"/>. The driver stores both fences in the same memory and frees it only
    /// when both are deleted. This fence is deleted later than <see cref="last"/>, only to keep that memory valid for longer. <see cref="EndPiece"/>
    /// needs this.
    /// </summary>
    private nint lastHold;

    /// <summary>Like <see cref="lastHold"/>, but for the batch before the last one. It is deleted when the next batch ends.</summary>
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

        // When ClientWaitSync returns, the driver's threads may still write to the fence for a moment, so its memory must stay valid. They have
        // certainly finished when the fence of the next batch is reached. So the second fence, which keeps the memory valid, is deleted one batch
        // later.
        gl.DeleteSync(passedHold);
        passedHold = lastHold;
        lastHold = hold;
    }

    private nint Fence() => gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
}
