using System.Runtime.CompilerServices;
using Hufu.Game.Core;
using Hufu.Game.Net;

namespace Hufu.Game.Ui;

/// <summary>A group of subscriptions, for example to events and server messages. <see cref="End"/> ends all of them at once.</summary>
public sealed class Following
{
    private readonly List<Action> ends = [];

    /// <summary>Calls the listener whenever one of the notices is raised, and ignores their arguments.</summary>
    public void Hear(ReadOnlySpan<AnyNotice> notices, Action listener)
    {
        foreach (var notice in notices)
            Hear(notice, listener);
    }

    public void Hear(AnyNotice notice, Action listener) => Keep(notice.Add, notice.Remove, listener);

    [OverloadResolutionPriority(1)]
    public void Hear<T>(Notice<T> notice, Action<T> listener) => Keep(notice.Add, notice.Remove, listener);

    [OverloadResolutionPriority(1)]
    public void Hear<T1, T2>(Notice<T1, T2> notice, Action<T1, T2> listener) => Keep(notice.Add, notice.Remove, listener);

    [OverloadResolutionPriority(1)]
    public void Hear<T1, T2, T3>(Notice<T1, T2, T3> notice, Action<T1, T2, T3> listener) => Keep(notice.Add, notice.Remove, listener);

    [OverloadResolutionPriority(1)]
    public void Hear<T1, T2, T3, T4>(Notice<T1, T2, T3, T4> notice, Action<T1, T2, T3, T4> listener) => Keep(notice.Add, notice.Remove, listener);

    /// <summary>Subscribes to one of the events that are listed in <see cref="Const.UIEvents"/>.</summary>
    public void Hear(string name, Action<EventArgs> listener)
    {
        NamedEvents.Add(name, listener);
        AtEnd(() => NamedEvents.Remove(name, listener));
    }

    public void Hear(string name, Action listener) => Hear(name, _ => listener());

    /// <summary>
    /// Subscribes to one of the events that are listed in <see cref="Const.UIEvents"/>. The listener is only called if the event's arguments are of
    /// type <typeparamref name="TArgs"/>.
    /// </summary>
    public void Hear<TArgs>(string name, Action<TArgs> listener)
        where TArgs : EventArgs => Hear(name, args =>
    {
        if (args is TArgs record)
            listener(record);
    });

    /// <summary>
    /// Calls the listener when a message of the given type arrives from the server. Two kinds of messages don't reach the listener: answers to a
    /// request that has a callback, and messages whose type has a handler (see <see cref="Handle"/>).
    /// </summary>
    public void Hear(MessageId type, Action<NetMessage> listener)
    {
        Action<object?> pass = message => listener((NetMessage)message!);
        NetManager.Instance.on(type, pass);
        AtEnd(() => NetManager.Instance.removeListener(type, pass));
    }

    /// <summary>
    /// Calls <paramref name="draw"/> immediately, and notes which game data it reads. When this data changes, calls <paramref name="draw"/> again;
    /// see <see cref="Drawing"/>.
    /// </summary>
    public void Show(Action draw)
    {
        var drawing = new Drawing(draw);
        AtEnd(drawing.End);
        drawing.Draw();
    }

    /// <summary>Sets the handler for a type of server messages. Throws an exception if this type already has a handler.</summary>
    public void Handle(MessageId type, Action<NetMessage> handler)
    {
        NetManager.Instance.setMessageNotify(type, handler);
        AtEnd(() => NetManager.Instance.setMessageNotify(type, null));
    }

    /// <summary>Calls the action repeatedly, each time after the given number of real seconds.</summary>
    public void Every(double seconds, Action call)
    {
        var timer = Timer.on(seconds, call);
        AtEnd(() => Timer.remove(timer));
    }

    /// <summary>Adds an action that runs when the subscriptions end.</summary>
    public void AtEnd(Action undo) => ends.Add(undo);

    /// <summary>Ends all subscriptions, the latest first. Afterwards the group can be used again.</summary>
    public void End()
    {
        while (ends is [.., var undo])
        {
            ends.RemoveAt(ends.Count - 1);
            undo();
        }
    }

    private void Keep<TListener>(Action<TListener> add, Action<TListener> remove, TListener listener)
    {
        add(listener);
        AtEnd(() => remove(listener));
    }
}
