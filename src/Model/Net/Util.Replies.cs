using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Protocol;

namespace Hufu.Game.Core;

/// <content>Methods that check the replies of servers and show errors to the player.</content>
public static partial class Util
{
    /// <summary>Shows the player the error in a reply, if there is one. Call this first for every reply.</summary>
    public static ErrorCode CheckError(NetMessage message)
    {
        if (message.Error == ErrorCode.NoError)
            return message.Error;
        Log.Warning($"{message.Type} was answered with {message.Error}");
        Speech.OnNotice.Raise(Const.GetErrorCodeLoc((int)message.Error));
        return message.Error;
    }

    /// <summary>Returns the body of a reply. If the reply is an error, shows it to the player and returns null.</summary>
    public static TBody? BodyOf<TBody>(NetMessage message)
        where TBody : class, IMessage => CheckError(message) == ErrorCode.NoError ? message.GetData<TBody>() : null;
}
