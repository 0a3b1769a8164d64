namespace Hufu.BattleView;

/// <summary>A clip as a run of frame numbers, both ends included.</summary>
public sealed record AnimationData(string Name, short StartFrame, short EndFrame)
{
    public int NumFrame => EndFrame - StartFrame + 1;

    /// <summary>The frame that shows when the clip has come so far, 0 to 1.</summary>
    public int FrameAt(float progress) => Math.Min(StartFrame + (int)(progress * NumFrame), EndFrame);
}
