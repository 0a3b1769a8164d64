namespace Hufu.LocalServer.Ground;

/// <summary>Marks a field of a stored type that isn't saved because it can be recalculated.</summary>
[AttributeUsage(AttributeTargets.Field)]
internal sealed class NotStoredAttribute : Attribute;
