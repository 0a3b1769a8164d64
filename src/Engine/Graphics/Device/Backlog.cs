using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>
/// Limits the number of batches that are queued for software rendering. Without a limit, a single crowded moment would permanently cost tens of
/// megabytes, because the driver keeps the memory of queued batches.
/// </summary>
internal sealed class Backlog(GL gl)
{
    private nint last;

    /// <summary>
    /// A second fence for the last batch, which is deleted later than <see cref="last"/>. The driver keeps a batch's memory until both fences are
    /// deleted, and may still write to this memory for a moment after the batch is finished.
    /// </summary>
    private nint lastHold;

    /// <summary>The second fence of the batch before the last one. The next call of <see cref="EndPiece"/> deletes this fence.</summary>
    private nint passedHold;

    /// <summary>Ends the current batch of drawing commands. Then waits until the previous batch has been drawn.</summary>
    public void EndPiece()
    {
        var ended = Fence();
        var hold = Fence();
        if (last != 0)
            gl.ClientWaitSync(last, SyncObjectMask.Bit, ulong.MaxValue);
        gl.DeleteSync(last);
        last = ended;

        // Delete the second fence of an older batch. This happens so late because the driver may still write to a batch's memory for a moment after
        // ClientWaitSync has returned.
        gl.DeleteSync(passedHold);
        passedHold = lastHold;
        lastHold = hold;
    }

    private nint Fence() => gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
}
