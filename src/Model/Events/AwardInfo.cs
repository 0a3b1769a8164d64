using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>What the page for a received award shows: an <see cref="Award"/>, or an <see cref="AwardOffer"/> that contains one.</summary>
public sealed class AwardInfo
{
    public bool mIsBio;
    public Award? mAwardInfo;
    public AwardOffer? mAwardWrapper;

    public Award? Award => mAwardInfo ?? mAwardWrapper?.Award;

    /// <summary>Factor by which coins and experience were multiplied.</summary>
    public int Crit => mAwardWrapper?.Crit ?? 1;
}
