namespace Hufu.Engine;

/// <summary>How a motion accelerates and slows down. The numbers of the first six are used in data files.</summary>
public enum Easing
{
    Linear = 0,
    In = 1,
    Out = 2,
    InOut = 3,
    BounceIn = 4,
    BounceOut = 5,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    OutQuart,
    InExpo,
    OutExpo,
    InOutExpo,
    InBack,
    OutBack,
    InOutBack,
}
