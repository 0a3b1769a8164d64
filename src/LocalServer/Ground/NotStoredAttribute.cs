namespace Hufu.LocalServer.Ground;

/// <summary>Excludes a field from saving, because its value can be recalculated.</summary>
[AttributeUsage(AttributeTargets.Field)]
internal sealed class NotStoredAttribute : Attribute;
