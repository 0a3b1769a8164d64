namespace Hufu.LocalServer.Ground;

/// <summary>Keeps the name that a part or a field has in players' files when it gets another one in the code.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
internal sealed class StoredAsAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
