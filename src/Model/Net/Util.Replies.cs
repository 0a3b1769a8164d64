using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Protocol;

namespace Hufu.Game.Core;

/// <content>What the server answers. The player is told whenever it is an error.</content>
public static partial class Util
{
    /// <summary>Shows the player what went wrong with a request; the first thing to do with every reply.</summary>
    public static ErrorCode CheckError(NetMessage message)
    {
        if (message.Error == ErrorCode.NoError)
            return message.Error;
        Log.Warning($"{message.Type} was answered with {message.Error}");
        Speech.OnNotice.Raise(Const.GetErrorCodeLoc((int)message.Error));
        return message.Error;
    }

    /// <summary>The body of a reply; null when it is an error.</summary>
    public static TBody? BodyOf<TBody>(NetMessage message)
        where TBody : class, IMessage => CheckError(message) == ErrorCode.NoError ? message.GetData<TBody>() : null;
}
