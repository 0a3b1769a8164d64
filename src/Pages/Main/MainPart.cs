using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>
/// A piece of the screens around the world. While its page is up it shows the player's model and follows its events; after a
/// reconnection that is a new model.
/// </summary>
public abstract class MainPart : Component
{
    private readonly List<(string Event, Action<EventArgs> Handler)> heard = [];
    private PlayerData? followed;

    protected static PlayerData Player => PlayerData.Instance;

    public void Follow()
    {
        Leave();
        followed = Player;
        Listen(followed);
        Refresh();
    }

    public void Leave()
    {
        if (followed is not { } player)
            return;
        followed = null;
        Ignore(player);
        foreach (var (name, handler) in heard)
            MenuManager.Existing?.unregisteEvent(name, handler);
        heard.Clear();
    }

    protected override void OnDestroy() => Leave();

    protected sealed override void OnUpdate()
    {
        if (followed != null)
            Step();
    }

    /// <summary>Subscribes to the model and, with <see cref="Hear"/>, to interface events.</summary>
    protected virtual void Listen(PlayerData player)
    {
    }

    /// <summary>Takes back the subscriptions to the model.</summary>
    protected virtual void Ignore(PlayerData player)
    {
    }

    protected virtual void Refresh()
    {
    }

    /// <summary>Each frame while it follows.</summary>
    protected virtual void Step()
    {
    }

    protected void Refresh(int original, int now) => Refresh();

    protected void Hear(string name, Action<EventArgs> handler)
    {
        MenuManager.Instance.registerEvent(name, handler);
        heard.Add((name, handler));
    }
}
