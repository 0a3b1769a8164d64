using System.Reflection;
using Google.Protobuf;

namespace Hufu.LocalServer.Net;

/// <summary>All answers that one kind of asker can get, by request.</summary>
/// <typeparam name="TAsker">Who asks: the first parameter of the methods marked with <see cref="AnswersAttribute"/>.</typeparam>
internal static class AnswerTable<TAsker> where TAsker : class
{
    private static readonly Dictionary<MessageId, Func<TAsker, byte[], IMessage?>> answers = Collect();

    public static bool Knows(MessageId request) => answers.ContainsKey(request);

    public static IMessage? Answer(TAsker asker, Frame request) => answers[request.Type](asker, request.Body);

    private static Dictionary<MessageId, Func<TAsker, byte[], IMessage?>> Collect()
    {
        const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        var found = new Dictionary<MessageId, Func<TAsker, byte[], IMessage?>>();
        foreach (var method in typeof(AnswersAttribute).Assembly.GetTypes().Where(type => !type.IsGenericType).SelectMany(type => type.GetMethods(Static)))
        {
            if (method.GetParameters() is not [var asker, ..] || asker.ParameterType != typeof(TAsker))
                continue;
            foreach (var mark in method.GetCustomAttributes<AnswersAttribute>())
                found.Add(mark.Request, Bind(method));
        }
        return found;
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
