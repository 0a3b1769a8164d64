namespace Hufu.Engine;

/// <summary>The layers that the ground itself knows. A mask holds one bit a layer.</summary>
public static class Layers
{
    public const int Interface = 5;

    public const int All = -1;

    public static int Mask(int layer) => 1 << layer;
}
