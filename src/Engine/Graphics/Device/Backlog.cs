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
    /// A second fence for the last batch. The driver keeps a batch's memory until both of its fences are deleted. It may still write to this memory
    /// for a moment after the batch is finished, so the second fence is deleted later than the first.
    /// </summary>
    private nint lastHold;

    /// <summary>The previous value of <see cref="lastHold"/>. This fence is deleted at the next call of <see cref="EndPiece"/>.</summary>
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

        // The driver may still write to the memory of a batch's two fences for a moment after ClientWaitSync has returned. Therefore delete the
        // second fence one batch later than the first.
        gl.DeleteSync(passedHold);
        passedHold = lastHold;
        lastHold = hold;
    }

    private nint Fence() => gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
}
