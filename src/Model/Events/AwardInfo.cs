using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>
/// Data for the page that shows a received award: either the award alone, or an <see cref="AwardOffer"/>, which adds an action to run when the page
/// closes.
/// </summary>
public sealed class AwardInfo
{
    public bool mIsBio;
    public Award? mAwardInfo;
    public AwardOffer? mAwardWrapper;

    public Award? Award => mAwardInfo ?? mAwardWrapper?.Award;

    /// <summary>Factor by which coins and experience were multiplied.</summary>
    public int Crit => mAwardWrapper?.Crit ?? 1;
}
