namespace Hufu.LocalServer.Ground;

/// <summary>Marks a static method that is called without anybody naming it.</summary>
internal abstract class MarkAttribute : Attribute;
