using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>What the pages that show rewards are told: a reward by itself, or one with all that goes with it.</summary>
public sealed class AwardInfo
{
    public bool mIsBio;
    public Award? mAwardInfo;
    public AwardOffer? mAwardWrapper;

    public Award? Award => mAwardInfo ?? mAwardWrapper?.Award;

    /// <summary>By so much coins and experience were multiplied.</summary>
    public int Crit => mAwardWrapper?.Crit ?? 1;
}
