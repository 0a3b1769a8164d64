namespace Hufu.BattleView;

/// <summary>A clip as a range of frame numbers, including both ends.</summary>
public sealed record AnimationData(string Name, short StartFrame, short EndFrame)
{
    public int NumFrame => EndFrame - StartFrame + 1;

    /// <summary>Returns the frame at a position in the clip, from 0 to 1.</summary>
    public int FrameAt(float progress) => Math.Min(StartFrame + (int)(progress * NumFrame), EndFrame);
}
