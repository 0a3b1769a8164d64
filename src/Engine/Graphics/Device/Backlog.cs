using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>
/// Limits the number of batches that are queued for software rendering. Without a limit, a single crowded moment would permanently cost tens of
/// megabytes, because the driver keeps the memory of queued batches.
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

        // This second fence prevents a crash: the driver may still use the first fence for a moment after its deletion.
        var guard = Fence();
        if (last != 0)
            gl.ClientWaitSync(last, SyncObjectMask.Bit, ulong.MaxValue);
        gl.DeleteSync(last);
        last = ended;

        // Don't delete the last guard yet, because the driver may still need it.
        gl.DeleteSync(olderGuard);
        olderGuard = lastGuard;
        lastGuard = guard;
    }

    private nint Fence() => gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
}
