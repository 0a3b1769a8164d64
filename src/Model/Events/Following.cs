using System.Runtime.CompilerServices;
using Hufu.Game.Core;
using Hufu.Game.Net;

namespace Hufu.Game.Ui;

/// <summary>Subscriptions that end together. Each is written once; how to take it back is noted here.</summary>
public sealed class Following
{
    private readonly List<Action> ends = [];

    /// <summary>Calls the listener at each of the notices, whatever they tell.</summary>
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

    /// <summary>A named event of the interface.</summary>
    public void Hear(string name, Action<EventArgs> listener)
    {
        NamedEvents.Add(name, listener);
        AtEnd(() => NamedEvents.Remove(name, listener));
    }

    public void Hear(string name, Action listener) => Hear(name, _ => listener());

    /// <summary>A named event of the interface, when it carries this kind of record.</summary>
    public void Hear<TArgs>(string name, Action<TArgs> listener)
        where TArgs : EventArgs => Hear(name, args =>
    {
        if (args is TArgs record)
            listener(record);
    });

    /// <summary>Messages of the server that neither a waiting request nor a handler takes.</summary>
    public void Hear(MessageId type, Action<NetMessage> listener)
    {
        Action<object?> pass = message => listener((NetMessage)message!);
        NetManager.Instance.on(type, pass);
        AtEnd(() => NetManager.Instance.removeListener(type, pass));
    }

    /// <summary>Draws something from the models now, and anew whenever any of what it was drawn from has changed.</summary>
    public void Show(Action draw)
    {
        var drawing = new Drawing(draw);
        AtEnd(drawing.End);
        drawing.Draw();
    }

    /// <summary>Becomes the one handler of a type of message.</summary>
    public void Handle(MessageId type, Action<NetMessage> handler)
    {
        NetManager.Instance.setMessageNotify(type, handler);
        AtEnd(() => NetManager.Instance.setMessageNotify(type, null));
    }

    /// <summary>Calls again and again, for the first time after that many real seconds.</summary>
    public void Every(double seconds, Action call)
    {
        var timer = Timer.on(seconds, call);
        AtEnd(() => Timer.remove(timer));
    }

    /// <summary>Anything else that has to be undone with the subscriptions.</summary>
    public void AtEnd(Action undo) => ends.Add(undo);

    /// <summary>Takes everything back, the newest first. It can be used anew afterwards.</summary>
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
