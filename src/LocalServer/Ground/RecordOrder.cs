namespace Hufu.LocalServer.Ground;

/// <summary>The order in which changed data is pushed to the clients. Data that other data refers to is pushed first.</summary>
internal static class RecordOrder
{
    public const int Heroes = 10;
    public const int Belongings = 20;
    public const int Attributes = 30;
    public const int Ruler = 40;
    public const int Teams = 50;
    public const int Others = 100;
}
