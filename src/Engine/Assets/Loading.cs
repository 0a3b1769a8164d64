namespace Hufu.Engine;

/// <summary>An asset that is being loaded in the background. Tasks can wait for it; <see cref="Take"/> blocks until it is loaded.</summary>
public sealed class Loading<T> : IWaitable
    where T : class
{
    /// <summary>The task that reads the file. Set to null after loading, to free the memory that holds the file's data.</summary>
    private Task<Func<T?>>? work;

    /// <summary>
    /// Loads an asset in two steps. First, <paramref name="read"/> runs on another thread and returns a function. Then this function creates the
    /// asset on the main thread.
    /// </summary>
    internal Loading(Func<Func<T?>> read)
    {
        var reading = work = Task.Run(read);
        Background.Start(() => reading, _ => Finish());
    }

    /// <summary>Wraps an asset that is already loaded, or null if there is none.</summary>
    public Loading(T? result)
    {
        Result = result;
        IsDone = true;
    }

    public bool IsDone { get; private set; }

    public float Progress => IsDone ? 1 : 0;

    /// <summary>The loaded asset. Null while it is loading, if it doesn't exist or if it couldn't be read.</summary>
    public T? Result { get; private set; }

    /// <summary>Blocks until the asset is loaded, then returns it.</summary>
    public T? Take()
    {
        Finish();
        return Result;
    }

    private void Finish()
    {
        if (work is not { } reading)
            return;
        work = null;
        IsDone = true;
        try
        {
            Result = reading.GetAwaiter().GetResult()();
        }
        catch (Exception fault)
        {
            Log.Error(fault);
        }
    }
}
