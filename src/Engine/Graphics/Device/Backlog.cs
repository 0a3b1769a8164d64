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

    /// <summary>The fence before the last one: the work up to it is done.</summary>
    private nint passed;

    /// <summary>Ends a piece. While it is filled the next one can be gathered, but not the one after that.</summary>
    public void EndPiece()
    {
        var ended = gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
        if (last != 0)
            gl.ClientWaitSync(last, SyncObjectMask.Bit, ulong.MaxValue);

        // The driver's threads still write to a fence just after they have let this one go on, and would write to freed memory.
        // Once they have reached the next fence they are done with it.
        if (passed != 0)
            gl.DeleteSync(passed);
        passed = last;
        last = ended;
    }
}
