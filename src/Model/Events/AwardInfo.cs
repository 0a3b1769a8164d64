using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>The reward to show on a reward page: either just the award, or an offer with a multiplier and a callback.</summary>
public sealed class AwardInfo
{
    public bool mIsBio;
    public Award? mAwardInfo;
    public AwardOffer? mAwardWrapper;

    public Award? Award => mAwardInfo ?? mAwardWrapper?.Award;

    /// <summary>Factor by which coins and experience were multiplied.</summary>
    public int Crit => mAwardWrapper?.Crit ?? 1;
}
