namespace Hufu.Game.Ui;

/// <summary>The tabs of the activity page.</summary>
public enum HuoYueType
{
    HUE_YUE_DAILY,
    HUE_YUE_PERIOD,
    HUE_YUE_PASS_CHECK,
}
