namespace Hufu.Pages.Debug;

/// <summary>Names a <see cref="DebugCommand"/> for the console.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class DebugCommandAttribute(string command) : Attribute
{
    public string command { get; } = command;
}
