namespace Hufu.BattleView;

/// <summary>
/// An animation clip that consists of the frames from <paramref name="StartFrame"/> to <paramref name="EndFrame"/>, including both.
/// </summary>
public sealed record AnimationData(string Name, short StartFrame, short EndFrame)
{
    public int NumFrame => EndFrame - StartFrame + 1;

    /// <summary>Returns the frame at a moment of the clip, from 0 (beginning) to 1 (end).</summary>
    public int FrameAt(float progress) => Math.Min(StartFrame + (int)(progress * NumFrame), EndFrame);
}
