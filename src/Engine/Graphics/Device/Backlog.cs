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
    /// The second fence of the last batch. As long as this fence exists, the driver keeps the batch's memory. It is deleted later than <see
    /// cref="last"/>, because the driver may still write to this memory for a moment after the batch is finished.
    /// </summary>
    private nint lastHold;

    /// <summary>
    /// The second fence of the batch before the last one. The next call of <see cref="EndPiece"/> deletes it, so that the driver can free the memory
    /// of that batch.
    /// </summary>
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

        // Deleting this fence lets the driver free a batch's memory. The fence belongs to an older batch, because the driver may still write to the
        // memory of the batch that has just been drawn.
        gl.DeleteSync(passedHold);
        passedHold = lastHold;
        lastHold = hold;
    }

    private nint Fence() => gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
}
