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

        // Mark the end of the batch with a second fence, which is deleted later than the first. When a batch has no fences left, the driver frees its
        // data about the batch. If this happened too early, the driver would crash.
        var guard = Fence();
        if (last != 0)
            gl.ClientWaitSync(last, SyncObjectMask.Bit, ulong.MaxValue);
        gl.DeleteSync(last);
        last = ended;

        // Delete the guard of an earlier batch. The batch that was just drawn keeps its guard until the next call, because the driver may still use
        // the batch's data.
        gl.DeleteSync(olderGuard);
        olderGuard = lastGuard;
        lastGuard = guard;
    }

    private nint Fence() => gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
}
