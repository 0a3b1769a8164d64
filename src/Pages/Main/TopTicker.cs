using System.Numerics;
using Hufu.Engine;
using NetMsg;

namespace Hufu.Pages.Main;

/// <summary>Lets the messages of the system run by at the top, one after another.</summary>
public sealed class TopTicker : MainPart
{
    private const float Start = 400;
    private const float Width = 900;
    private const float Speed = 80;

    public Node TopTip;
    public Label TopTipLabel;

    protected override void Step()
    {
        if (!TopTip.Active)
            ShowNext();
    }

    private void ShowNext()
    {
        TopTip.Active = false;
        var messages = Player.GetTopTipMsg();
        while (messages.Count > 0 && !TopTip.Active)
        {
            var message = messages[0];
            messages.RemoveAt(0);
            if (message.Channel != ChatType.ForceWarChat && message.Message.Length > 0)
                Run(message.Message);
        }
    }

    private void Run(string message)
    {
        TopTip.Active = true;
        TopTipLabel.Text = message;
        TopTipLabel.Node.LocalPosition = new Vector3(Start, 0, 0);
        var end = Start - TopTipLabel.PrintedWidth - Width;
        Tween.Move(TopTipLabel.Node, new Vector3(end, 0, 0), (Start - end) / Speed, local: true).Ease(Easing.Linear).Then(ShowNext);
    }
}
