namespace Hufu.Engine;

/// <summary>One line of the log: how serious it is, what it says and, for errors, where it came from.</summary>
public readonly record struct LogLine(LogLevel Level, string Text, string Stack);
