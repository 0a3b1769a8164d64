namespace Hufu.Engine;

/// <summary>Keeps one failing call from taking the rest of the frame with it: the fault is logged, the caller goes on.</summary>
public static class Guard
{
    public static void Run(Action call)
    {
        try
        {
            call();
        }
        catch (Exception fault)
        {
            Log.Error(fault);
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
}
