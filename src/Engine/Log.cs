namespace Hufu.Engine;

/// <summary>The log of the whole process. Any thread may write; listeners are called on the thread that writes.</summary>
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
                // Print the listener's exception instead of throwing it, because the code that writes to the log may already be handling another
                // exception.
                Console.Error.WriteLine(fault);
            }
        }
    }
}
