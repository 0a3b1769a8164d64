namespace Hufu.Engine;

/// <summary>Something that a task can wait for: a request, a load, another task.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}
