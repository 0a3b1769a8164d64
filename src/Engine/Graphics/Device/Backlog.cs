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
    /// A second fence for the last batch. It is deleted later than <see cref="last"/>, because the driver may still write to the fences' shared
    /// memory for a moment after the batch is finished. The driver frees this memory when both fences are deleted.
    /// </summary>
    private nint lastHold;

    /// <summary>Like <see cref="lastHold"/>, but for the batch before the last one. Deleted when the next batch ends.</summary>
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

        // Delete the second fence of a batch only when the next batch ends. The driver may still write to the memory of both fences for a moment
        // after ClientWaitSync has returned.
        gl.DeleteSync(passedHold);
        passedHold = lastHold;
        lastHold = hold;
    }

    private nint Fence() => gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
}
