using System.Reflection;
using System.Text;
using Google.Protobuf;
using Hufu.Game.Net;

namespace Hufu.Net.Tests;

/// <summary>
/// Creates test values for the parameters of a function that sends a request. Remembers them, so that the test can look for them in the message.
/// </summary>
public sealed class Arguments(Action reply)
{
    private int last = 1000;
    private string parameterName = "";

    /// <summary>
    /// The test values that must appear in the message that the function sends. Each value is stored as text, together with the name of its
    /// parameter. For example, <c>("1001", "itemUid")</c> means that the parameter itemUid has the value 1001.
    /// </summary>
    public List<(string Text, string Parameter)> Telling { get; } = [];

    /// <summary>
    /// Returns the message as text that shows which parameter of the sending function was written to which field. For example,
    /// <c>{itemId:itemUid,num:count}</c> means that the field itemId contains the parameter itemUid, and the field num contains the parameter count.
    /// </summary>
    public string Describe(IMessage body) => Telling.Where(static given => given.Text != "true")
        .Aggregate(JsonFormatter.Default.Format(body), static (json, given) => json.Replace(given.Text, given.Parameter))
        .Replace("\"", "").Replace(" ", "");

    public object Make(ParameterInfo parameter)
    {
        parameterName = parameter.Name!;
        var type = parameter.ParameterType;
        if (type == typeof(Action<NetRpc>))
            return new Action<NetRpc>(_ => reply());
        if (type == typeof(Action<NetMessage>))
            return new Action<NetMessage>(_ => reply());
        if (type.IsEnum)
            return Enum.ToObject(type, 1);
        if (type.IsAssignableTo(typeof(IMessage)))
            return Activator.CreateInstance(type)!;
        if (type == typeof(bool))
            return Tell(true, "true");
        if (type == typeof(string))
            return parameter.Name == "battleInfo" ? Tell("log", Convert.ToBase64String(Encoding.UTF8.GetBytes("log"))) : Tell($"text {++last}", $"text {last}");
        if (type == typeof(float))
            return Tell(0.25f, "0.25");
        if (type.IsArray || type.IsGenericType)
            return MakeList(type.IsArray ? type.GetElementType()! : type.GenericTypeArguments[0]);
        return Number(type);
    }

    private Array MakeList(System.Type element)
    {
        var list = Array.CreateInstance(element, 1);
        if (element == typeof((long, int)))
            list.SetValue((Number(typeof(long)), Number(typeof(int))) is var (uid, count) ? ((long)uid, (int)count) : default, 0);
        else
            list.SetValue(element.IsPrimitive ? Number(element) : Activator.CreateInstance(element), 0);
        return list;
    }

    private object Number(System.Type type) => Tell(Convert.ChangeType(++last, type), last.ToString());

    private object Tell(object value, string text)
    {
        Telling.Add((text, parameterName));
        return value;
    }
}
