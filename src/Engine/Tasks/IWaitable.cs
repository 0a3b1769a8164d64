namespace Hufu.Engine;

/// <summary>Something that tasks can wait for, such as a request or a loading asset.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}
