using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Social;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Main;

/// <summary>Scrolls system messages across the top of the screen, one after the other. Between messages, the background is hidden.</summary>
public sealed class TopTicker : PagePart
{
    private const float Start = 400;
    private const float Width = 800;

    /// <summary>
    /// The next message starts when the current message has scrolled by its own length plus this distance. The current message is then completely out
    /// of view.
    /// </summary>
    private const float Way = 900;
    private const float Speed = 80;

    /// <summary>Distance that a message scrolls while its background fades in or out.</summary>
    private const float FadeDistance = 60;

    /// <summary>Seconds without messages after which a random tip is shown.</summary>
    private const float MostQuiet = 60;

    public Panel TopTip;
    public Label TopTipLabel;

    /// <summary>
    /// Position in the camp. At the usual position, the messages would cover the names of buildings. This one is free, because the camp hides the
    /// menus beside the small map.
    /// </summary>
    public Vector3 CampPosition;

    private Vector3 usualPosition;
    private float quiet;
    private int hourOfTalk = Timer.Now.Hour;
    private string lastTalk = "";

    protected override void OnWake() => usualPosition = Node.LocalPosition;

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_MAIN_HIDE_TOP_GRID_PANEL, () => Stand(isInCamp: true));
        on.Hear(Const.UIEvents.EVENT_MAIN_SHOW_TOP_GRID_PANEL, () => Stand(isInCamp: false));
    }

    protected override void Refresh() => Stand(MenuManager.Instance.isPageShowed(Const.Menu.PAGE_CAMP));

    protected override void OnUpdate()
    {
        if (TopTip.Node.Active)
            Move();
        else
            ShowNext();
    }

    private void Stand(bool isInCamp) => Node.LocalPosition = isInCamp ? CampPosition : usualPosition;

    private void ShowNext()
    {
        TopTip.Node.Active = false;
        var messages = Player.GetTopTipMsg();
        while (messages.Count > 0 && !TopTip.Node.Active)
        {
            var message = messages[0];
            messages.RemoveAt(0);
            if ((message.Channel != ChatType.ForceWarChat || ChatManager.Instance.IsInWar) && message.Message.Length > 0)
                Run(message.Message);
        }

        if (!TopTip.Node.Active && (quiet += Time.RealDelta) > MostQuiet)
            Run(Util._T(PickTalk()));
    }

    /// <summary>Picks a random tip. The first tip of each hour is about the player's office and its salary.</summary>
    private string PickTalk()
    {
        var isNewHour = hourOfTalk != Timer.Now.Hour;
        hourOfTalk = Timer.Now.Hour;
        if (isNewHour)
            return TipsTopTitleAwardTable.Instance.random().Tip;
        var others = TipsTopTable.Instance.filter(row => row.Tip != lastTalk);
        return lastTalk = others[Chance.Any.Next(others.Count)].Tip;
    }

    private void Run(string message)
    {
        quiet = 0;
        TopTip.Node.Active = true;
        TopTipLabel.Text = message;
        Place(Start);
    }

    private void Move()
    {
        var x = TopTipLabel.Node.LocalPosition.X - Speed * Time.RealDelta;
        if (x < Start - TopTipLabel.PrintedWidth - Way)
            ShowNext();
        else
            Place(x);
    }

    private void Place(float x)
    {
        TopTipLabel.Node.LocalPosition = new Vector3(x, 0, 0);
        var seen = Math.Min(Width / 2, x + TopTipLabel.PrintedWidth) - Math.Max(-Width / 2, x);
        TopTip.Alpha = Math.Clamp(seen / Math.Min(FadeDistance, TopTipLabel.PrintedWidth), 0, 1);
    }
}
