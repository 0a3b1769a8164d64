using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Protocol;

namespace Hufu.Game.Core;

public static partial class Util
{
    /// <summary>Shows the player what went wrong with a request; the first thing to do with every reply.</summary>
    public static ErrorCode CheckError(NetMessage message)
    {
        if (message.Error != ErrorCode.NoError)
            MenuManager.Instance.showPage(Const.Menu.PAGE_MESSAGEBOX, Const.GetErrorCodeLoc((int)message.Error));
        return message.Error;
    }
}
