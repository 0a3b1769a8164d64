using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>
/// Data for the page that shows a received award. Set either <see cref="mAwardInfo"/>, which is only the award, or <see cref="mAwardWrapper"/>, which
/// also contains an action to run when the page closes.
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
