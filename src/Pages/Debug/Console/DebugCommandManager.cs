using System.Reflection;

namespace Hufu.Pages.Debug;

/// <summary>Finds the console's commands by name and runs them. A line consists of a name and parameters, separated by single spaces.</summary>
public static class DebugCommandManager
{
    private static readonly Dictionary<string, Type> _handles = [];
    private static bool isStart;

    public static event Action<string>? OnError;

    public static void Start()
    {
        if (isStart)
            return;
        isStart = true;
        foreach (var type in typeof(DebugCommandManager).Assembly.GetTypes())
        {
            if (type.IsSubclassOf(typeof(DebugCommand)) && type.GetCustomAttribute<DebugCommandAttribute>() is { } declared)
                _handles.Add(declared.command, type);
        }
    }

    public static void End()
    {
        isStart = false;
        _handles.Clear();
    }

    /// <summary>Splits a line into the command's name and its parameters. Two spaces in a row result in an empty parameter.</summary>
    public static void Parse(string line, out string name, out string[] parameters)
    {
        var pieces = line.Split(' ');
        name = pieces[0];
        parameters = pieces[1..];
    }

    public static DebugCommand? GetCommandHandle(string name, string[] parameters)
    {
        if (_handles.TryGetValue(name, out var type))
            return (DebugCommand)Activator.CreateInstance(type, [parameters])!;
        OnError?.Invoke("没有对应的命令");
        return null;
    }

    /// <summary>Runs a command that was typed in the debug console. Returns false if there is no such command.</summary>
    public static bool Exec(string? line)
    {
        if (string.IsNullOrEmpty(line))
            return false;
        Parse(line, out var name, out var parameters);
        var command = GetCommandHandle(name, parameters);
        command?.Do();
        return command != null;
    }
}
