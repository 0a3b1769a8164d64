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
    /// Keeps the memory of the last batch: the driver doesn't free it while this fence exists. The fence <see cref="last"/> isn't enough. It is
    /// deleted as soon as the batch has been drawn, but the driver may still write to the memory for a moment after that.
    /// </summary>
    private nint lastHold;

    /// <summary>
    /// A fence that keeps the driver from freeing the memory of the second-to-last batch. The next call of <see cref="EndPiece"/> deletes this fence.
    /// The driver can then free the memory.
    /// </summary>
    private nint passedHold;

    /// <summary>Ends the current batch of drawing commands. Doesn't wait until this batch has been drawn, only until the one before it has.</summary>
    public void EndPiece()
    {
        var ended = Fence();
        var hold = Fence();
        if (last != 0)
            gl.ClientWaitSync(last, SyncObjectMask.Bit, ulong.MaxValue);
        gl.DeleteSync(last);
        last = ended;

        // Let the driver free the memory of an older batch, by deleting its fence. The batch that has just been drawn keeps its memory for now,
        // because the driver may still write to it.
        gl.DeleteSync(passedHold);
        passedHold = lastHold;
        lastHold = hold;
    }

    private nint Fence() => gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
}
