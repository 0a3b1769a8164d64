using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Tutorial;

/// <summary>A step in which the player enters a name for their ruler. Ends when the server has accepted the name.</summary>
public abstract class CreatePlayerAction : TutorialActionBase
{
    /// <summary>Maximum number of random names to try. Names that aren't valid are skipped, for example because they are too long.</summary>
    private const int MostDraws = 50;

    public InputField LastNameInput;
    public Node ConfirmButton;

    protected SexType Sex { get; set; } = SexType.MALE;

    public override void Show() => Done = false;

    protected void OnClickConfirmButton()
    {
        var name = LastNameInput.Value;
        if (NameRules.Current.FindFault(name) is { } fault)
            ShowMessage(fault);
        else if (!Util.IsFilterShowChat(name))
            Send(name);
    }

    protected void DrawName()
    {
        for (var tries = 0; tries < MostDraws; tries++)
        {
            var name = Util._T(PlayerNameFirstTable.Instance.random().Name) + Util._T(DrawLastName());
            if (NameRules.Current.FindFault(name) != null)
                continue;
            LastNameInput.Suggest(name);
            return;
        }
    }

    private static void ShowMessage(string text) => MenuHelper.ShowMessageBoxPage(text);

    private void Send(string name)
    {
        MenuHelper.ShowWaiting();
        var request = new ReqSetSexAndNick { LastName = name, Sex = (uint)Sex, Icon = (uint)Sex + 1 };
        NetHelper.send(NetRpc.Create(MessageId.ReqSetSexAndNick, request, (NetMessage reply) =>
        {
            MenuHelper.HideWaiting();
            if (reply.Error == ErrorCode.NoError)
            {
                Done = true;
                return;
            }

            ShowMessage(Util._T(reply.Error == ErrorCode.IllegalName ? "LOC_INVALID_USER_NAME" : "LOC_USER_NAME_EXIST"));

            // The server has refused the name. If the name was only a suggestion, suggest another one. A name that the player has typed stays in the
            // field.
            if (name == LastNameInput.Suggestion)
                DrawName();
        }));
    }

    private string DrawLastName() => Sex == SexType.FEMALE ? PlayerNameFemaleLastTable.Instance.random().Name : PlayerNameLastTable.Instance.random().Name;
}
