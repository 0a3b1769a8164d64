namespace Hufu.LocalServer.Ground;

/// <summary>In which order changed parts are pushed: what is named by others comes before them.</summary>
internal static class RecordOrder
{
    public const int Heroes = 10;
    public const int Belongings = 20;
    public const int Attributes = 30;
    public const int Ruler = 40;
    public const int Teams = 50;
    public const int Others = 100;
}
