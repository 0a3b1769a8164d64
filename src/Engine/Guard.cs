namespace Hufu.Engine;

/// <summary>Runs calls and logs their exceptions, so that an error in one call doesn't stop the rest of the frame.</summary>
public static class Guard
{
    /// <summary>Runs the call and returns whether it succeeded.</summary>
    public static bool Run(Action call)
    {
        try
        {
            call();
            return true;
        }
        catch (Exception fault)
        {
            Log.Error(fault);
            return false;
        }
    }

    public static void Run<T>(Action<T> call, T argument)
    {
        try
        {
            call(argument);
        }
        catch (Exception fault)
        {
            Log.Error(fault);
        }
    }

    public static void Run<T1, T2>(Action<T1, T2> call, T1 first, T2 second)
    {
        try
        {
            call(first, second);
        }
        catch (Exception fault)
        {
            Log.Error(fault);
        }
    }

    public static void Run<T1, T2, T3>(Action<T1, T2, T3> call, T1 first, T2 second, T3 third)
    {
        try
        {
            call(first, second, third);
        }
        catch (Exception fault)
        {
            Log.Error(fault);
        }
    }

    public static void Run<T1, T2, T3, T4>(Action<T1, T2, T3, T4> call, T1 first, T2 second, T3 third, T4 fourth)
    {
        try
        {
            call(first, second, third, fourth);
        }
        catch (Exception fault)
        {
            Log.Error(fault);
        }
    }

    /// <summary>Calls every handler of an event, even if some of them throw.</summary>
    public static void Raise(Action? handlers)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            Run(handler);
    }

    public static void Raise<T>(Action<T>? handlers, T argument)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            Run(handler, argument);
    }
}
