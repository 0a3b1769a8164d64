namespace Hufu.Engine;

/// <summary>Layer numbers of the engine. A mask has one bit per layer.</summary>
public static class Layers
{
    public const int Interface = 5;

    public const int All = -1;

    public static int Mask(int layer) => 1 << layer;
}
