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

    /// <summary>Subscribes to the model and, with <see cref="Hear"/>, to interface events.</summary>
    protected abstract void Listen(PlayerData player);

    /// <summary>Takes back the subscriptions to the model.</summary>
    protected abstract void Ignore(PlayerData player);

    protected abstract void Refresh();

    protected void Refresh(int original, int now) => Refresh();

    protected void Hear(string name, Action<EventArgs> handler)
    {
        MenuManager.Instance.registerEvent(name, handler);
        heard.Add((name, handler));
    }
}
