using NetMsg;

namespace Hufu.Game.Ui;

/// <summary>An award to show to the player. Set either <see cref="mAwardInfo"/> or <see cref="mAwardWrapper"/>.</summary>
public sealed class AwardInfo
{
    public bool mIsBio;
    public Award? mAwardInfo;
    public AwardOffer? mAwardWrapper;

    public Award? Award => mAwardInfo ?? mAwardWrapper?.Award;

    /// <summary>Factor by which coins and experience were multiplied.</summary>
    public int Crit => mAwardWrapper?.Crit ?? 1;
}
