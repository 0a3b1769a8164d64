namespace Hufu.Engine;

/// <summary>How a motion gathers and loses speed. The numbers of the first six stand in data.</summary>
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
