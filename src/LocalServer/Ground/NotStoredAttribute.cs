namespace Hufu.LocalServer.Ground;

/// <summary>Marks a field of a stored type that can be worked out again.</summary>
[AttributeUsage(AttributeTargets.Field)]
internal sealed class NotStoredAttribute : Attribute;
