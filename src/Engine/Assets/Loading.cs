namespace Hufu.Engine;

/// <summary>Something that is being loaded beside the game; tasks can wait for it, and who can't wait takes it at once.</summary>
public sealed class Loading<T> : IWaitable
    where T : class
{
    /// <summary>None once it is done: it would hold the file from which the result was made.</summary>
    private Task<Func<T?>>? work;

    /// <summary>The read step runs on another thread; what it returns makes the result on the main one.</summary>
    internal Loading(Func<Func<T?>> read)
    {
        var reading = work = Task.Run(read);
        Background.Start(() => reading, _ => Finish());
    }

    /// <summary>For something that is there already.</summary>
    public Loading(T? result)
    {
        Result = result;
        IsDone = true;
    }

    public bool IsDone { get; private set; }

    public float Progress => IsDone ? 1 : 0;

    /// <summary>What was loaded; null while it is loading, and when there is no such thing or it could not be read.</summary>
    public T? Result { get; private set; }

    /// <summary>Stands still until it is loaded.</summary>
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
