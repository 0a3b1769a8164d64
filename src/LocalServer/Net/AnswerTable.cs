using System.Reflection;
using Google.Protobuf;
using Empty = Google.Protobuf.WellKnownTypes.Empty;

namespace Hufu.LocalServer.Net;

/// <summary>Finds and calls the method that answers a request. There is a separate table for each type of sender, for example for players.</summary>
/// <typeparam name="TAsker">Type of the sender. The table contains all methods with an <see cref="AnswersAttribute"/> whose first parameter has this
/// type.</typeparam>
internal static class AnswerTable<TAsker> where TAsker : class
{
    /// <summary>The handlers by request. A handler's delegate is created when it is first used, so that the servers start faster.</summary>
    private static readonly Dictionary<MessageId, (Lazy<Func<TAsker, byte[], IMessage?>> Call, bool IsAwaited)> answers = Marks.Of<AnswersAttribute>()
        .Where(answer => answer.Method.GetParameters()[0].ParameterType == typeof(TAsker))
        .ToDictionary(
            answer => answer.Mark.Request,
            answer => (new Lazy<Func<TAsker, byte[], IMessage?>>(() => Bind(answer.Method)), answer.Mark.IsAwaited || answer.Method.ReturnType != typeof(void)));

    public static bool Knows(MessageId request) => answers.ContainsKey(request);

    public static IMessage? Answer(TAsker asker, Frame request)
    {
        var (call, isAwaited) = answers[request.Type];
        return call.Value(asker, request.Body) ?? (isAwaited ? new Empty() : null);
    }

    private static Func<TAsker, byte[], IMessage?> Bind(MethodInfo method)
    {
        if (method.GetParameters() is [_, var body])
        {
            var bind = typeof(AnswerTable<TAsker>).GetMethod(nameof(BindWithBody), BindingFlags.Static | BindingFlags.NonPublic)!;
            return (Func<TAsker, byte[], IMessage?>)bind.MakeGenericMethod(body.ParameterType).Invoke(null, [method])!;
        }
        if (method.ReturnType != typeof(void))
        {
            var reply = method.CreateDelegate<Func<TAsker, IMessage?>>();
            return (asker, _) => reply(asker);
        }
        var act = method.CreateDelegate<Action<TAsker>>();
        return (asker, _) =>
        {
            act(asker);
            return null;
        };
    }

    private static Func<TAsker, byte[], IMessage?> BindWithBody<TBody>(MethodInfo method) where TBody : IMessage<TBody>, new()
    {
        var parser = new MessageParser<TBody>(() => new TBody());
        if (method.ReturnType != typeof(void))
        {
            var reply = method.CreateDelegate<Func<TAsker, TBody, IMessage?>>();
            return (asker, body) => reply(asker, parser.ParseFrom(body));
        }
        var act = method.CreateDelegate<Action<TAsker, TBody>>();
        return (asker, body) =>
        {
            act(asker, parser.ParseFrom(body));
            return null;
        };
    }
}
