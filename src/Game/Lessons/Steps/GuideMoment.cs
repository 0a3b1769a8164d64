using Hufu.Engine;
using Hufu.Game.World;

namespace Hufu.Game.Tutorial;

/// <summary>
/// An event that a step of the tutorial waits for. The step yields this object, and continues when the event has arrived. Create the object before
/// the event can happen, because earlier events are missed.
/// </summary>
public sealed class GuideMoment : IWaitable
{
    private readonly Action<GuideMoment>? react;
    private readonly WorldEventType? world;
    private readonly string page = "";
    private readonly string name = "";
    private WorldEventCenter? center;

    /// <param name="page">The page that sends the event.</param>
    /// <param name="name">The event's name.</param>
    /// <param name="react">Called as soon as the event arrives. Can change the event's arguments to tell the page what to do next.</param>
    internal GuideMoment(string page, string name, Action<GuideMoment>? react)
    {
        this.page = page;
        this.name = name;
        this.react = react;
        TutorialSystem.Instance.OnEvent += Take;
    }

    internal GuideMoment(WorldEventType world, Action<GuideMoment>? react)
    {
        this.world = world;
        this.react = react;
        FollowWorld();
    }

    /// <summary>
    /// Raised when the event that the tutorial step waits for has arrived. If a callback was passed to the constructor, the callback runs first.
    /// </summary>
    internal event Action? Reacted;

    public bool IsPast { get; private set; }

    /// <summary>The event's arguments.</summary>
    public EventArgs Args { get; private set; } = EventArgs.Empty;

    /// <summary>
    /// Whether the event has arrived. If the world's scene is loaded again, the subscription to a world event is lost. Reading this property
    /// therefore renews a lost subscription.
    /// </summary>
    bool IWaitable.IsDone
    {
        get
        {
            if (!IsPast && world != null)
                FollowWorld();
            return IsPast;
        }
    }

    public static implicit operator Wait(GuideMoment moment) => Wait.For(moment);

    public override string ToString() => world?.ToString() ?? $"{page}.{name}";

    /// <summary>Stops waiting: the event counts as received.</summary>
    public void Skip() => Pass(EventArgs.Empty);

    internal void Forget()
    {
        TutorialSystem.Instance.OnEvent -= Take;
        if (world is { } type)
            center.Alive()?.IgnoreEvent(type, Take);
        center = null;
    }

    private void FollowWorld()
    {
        if (center.Alive() != null || WorldEventCenter.Existing is not { } present)
            return;
        center = present;
        present.ListenToEvent(world!.Value, Take);
    }

    private void Take(object? argument) => Pass(EventArgs.Empty);

    private void Take(string type, string name, EventArgs args)
    {
        if (type == page && name == this.name)
            Pass(args);
    }

    private void Pass(EventArgs args)
    {
        if (IsPast)
            return;
        IsPast = true;
        Args = args;
        Forget();
        react?.Invoke(this);
        Reacted?.Invoke();
    }
}
