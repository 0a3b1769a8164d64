namespace Hufu.Engine;

/// <summary>One line of the log: its severity, its text and, for errors, the stack trace.</summary>
public readonly record struct LogLine(LogLevel Level, string Text, string Stack);
