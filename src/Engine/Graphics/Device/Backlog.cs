using Silk.NET.OpenGL;

namespace Hufu.Engine;

/// <summary>
/// Keeps few pieces of work waiting where the processor draws. For each piece the driver gathers half a kilobyte for every triangle before it
/// fills any, and it holds that room, with all pictures in it, until a later piece takes its place: one crowded moment would cost tens of
/// megabytes for good.
/// </summary>
internal sealed class Backlog(GL gl)
{
    private nint last;

    /// <summary>Another fence of the last piece, which nobody waits for: whoever has waited for a fence no longer holds its memory.</summary>
    private nint lastHold;

    /// <summary>The same of the piece before.</summary>
    private nint passedHold;

    /// <summary>Ends a piece. While it is filled the next one can be gathered, but not the one after that.</summary>
    public void EndPiece()
    {
        var ended = Fence();
        var hold = Fence();
        if (last != 0)
            gl.ClientWaitSync(last, SyncObjectMask.Bit, ulong.MaxValue);
        gl.DeleteSync(last);
        last = ended;

        // The driver's threads still write to a fence just after they have let this one go on, and would write to freed memory.
        // Once they have reached the next fence they are done with it.
        gl.DeleteSync(passedHold);
        passedHold = lastHold;
        lastHold = hold;
    }

    private nint Fence() => gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
}
