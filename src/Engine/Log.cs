namespace Hufu.Engine;

/// <summary>The stream of log lines of the whole process; any thread may write, listeners are told on the writer's thread.</summary>
public static class Log
{
    public static event Action<LogLine>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text, "");

    public static void Warning(string text) => Write(LogLevel.Warning, text, "");

    public static void Error(string text, string stack = "") => Write(LogLevel.Error, text, stack);

    public static void Error(Exception fault) => Write(LogLevel.Exception, $"{fault.GetType().Name}: {fault.Message}", fault.StackTrace ?? "");

    private static void Write(LogLevel level, string text, string stack)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Written))
        {
            try
            {
                listener(new LogLine(level, text, stack));
            }
            catch (Exception fault)
            {
                // Who writes a line may be handling a fault already: one of the log itself must not come on top of it.
                Console.Error.WriteLine(fault);
            }
        }
    }
}
