namespace Hufu.Pages.Debug;

/// <summary>Sets the name of a <see cref="DebugCommand"/> in the console.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class DebugCommandAttribute(string command) : Attribute
{
    public string command { get; } = command;
}
