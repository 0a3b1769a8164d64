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

        // Mark the end of the batch with a second fence, the guard. The driver keeps its data about a batch until all fences of the batch are
        // deleted. The guard is deleted later than the first fence. Without the guard, the driver would free the data too early and crash.
        var guard = Fence();
        if (last != 0)
            gl.ClientWaitSync(last, SyncObjectMask.Bit, ulong.MaxValue);
        gl.DeleteSync(last);
        last = ended;

        // Delete the guard from two calls ago. The driver no longer needs the data of that old batch. The guard from the previous call must stay
        // until the next call, because the driver may still be using the data of the previous batch.
        gl.DeleteSync(olderGuard);
        olderGuard = lastGuard;
        lastGuard = guard;
    }

    private nint Fence() => gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
}
