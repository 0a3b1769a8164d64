using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>
/// Limits how many drawing commands wait in the driver's queue. Only used with software rendering (without a graphics card). The driver never frees
/// the memory of its queue, so a long queue would permanently cost tens of megabytes.
/// </summary>
internal sealed class Backlog(GL gl)
{
    private nint last;
    private nint lastGuard;
    private nint olderGuard;

    /// <summary>Ends the current batch of drawing commands, and waits until the previous batch has been drawn.</summary>
    public void EndPiece()
    {
        var ended = Fence();

        // The driver frees its data about a batch when the batch's last fence is deleted. But it may still use this data for a moment after the batch
        // has been drawn, and would then crash. So each batch gets a second fence, which is deleted later than the first.
        var guard = Fence();
        if (last != 0)
            gl.ClientWaitSync(last, SyncObjectMask.Bit, ulong.MaxValue);
        gl.DeleteSync(last);
        last = ended;

        // Delete only the older guard, because the driver may still use the last guard.
        gl.DeleteSync(olderGuard);
        olderGuard = lastGuard;
        lastGuard = guard;
    }

    private nint Fence() => gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
}
