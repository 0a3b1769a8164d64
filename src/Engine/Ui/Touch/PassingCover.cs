namespace Hufu.Engine;

/// <summary>
/// Keeps touches away for a moment: a server is asked, or the guide has not got there yet. Whoever taps a button that he sees below it is only
/// early (<see cref="EarlyTap"/>).
/// </summary>
public class PassingCover : Component
{
    /// <summary>A tap means the cover itself.</summary>
    protected internal virtual bool TakesTaps => false;

    /// <summary>Whether the button that was tapped below it shall have the tap, now that it hears.</summary>
    protected internal virtual bool LeavesTo(Node button) => true;
}
