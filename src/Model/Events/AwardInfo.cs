using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>The reward that a reward page shows: an award alone, or an <see cref="AwardOffer"/>.</summary>
public sealed class AwardInfo
{
    public bool mIsBio;
    public Award? mAwardInfo;
    public AwardOffer? mAwardWrapper;

    public Award? Award => mAwardInfo ?? mAwardWrapper?.Award;

    /// <summary>Factor by which coins and experience were multiplied.</summary>
    public int Crit => mAwardWrapper?.Crit ?? 1;
}
