using Hufu.Engine;
using Hufu.Game.World;

namespace Hufu.Game.Tutorial;

/// <summary>
/// Something that a step waits for. It is listened for from the moment it is named, so it counts however early it comes, and only
/// once. A step yields it as it is.
/// </summary>
public sealed class GuideMoment : IWaitable
{
    private readonly Action<GuideMoment>? react;
    private readonly WorldEventType? world;
    private readonly string page = "";
    private readonly string name = "";
    private WorldEventCenter? center;

    /// <param name="page">The page that sends the event.</param>
    /// <param name="name">The event.</param>
    /// <param name="react">Called within the event, while its record can still be answered.</param>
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

    /// <summary>Called once, after the reaction and within the event.</summary>
    internal event Action? Reacted;

    public bool IsPast { get; private set; }

    /// <summary>What came with the event.</summary>
    public EventArgs Args { get; private set; } = EventArgs.Empty;

    /// <summary>Every load of the world brings a new sender of its events.</summary>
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

    /// <summary>Nobody has to wait for it any more.</summary>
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
