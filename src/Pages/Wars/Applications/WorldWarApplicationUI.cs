/*
 * Requests the applications as soon as it follows messages, and rebuilds the rows with each
 * successful reply. The two forms belong to this page, and Open keeps at most one of them active.
 * After a successful change, a form requests the list again through Conclude, and that reply also
 * arrives in ShowList.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Wars;

/// <summary>Lists the countries' requests to attack a city, and opens the forms to add or remove a request. Only for developers.</summary>
public sealed class WorldWarApplicationUI : PopupPage
{
    private const float FadeSeconds = 0.1f;

    public Node CloseButton;
    public Button JoinButton;
    public Button DismissButton;
    public UIBetterWrapContent ApplicationWrapContent;
    public WorldWarApplicationAdd AddPage;
    public WorldWarApplicationRemove RemovePage;

    protected override void _init_()
    {
        LeaveBy(CloseButton);
        JoinButton.Click.Set(() => Open(AddPage));
        DismissButton.Click.Set(() => Open(RemovePage));
    }

    /// <summary>
    /// Null matches neither form, so the page starts with both closed.
    /// </summary>
    protected override void _prepare_() => Open(null);

    protected override void Follow(Following on)
    {
        // Registered before the request goes out, so that the reply finds its handler.
        on.Handle(MessageId.ReqWorldWarApplication, ShowList);
        NetHelper.reqWorldWarApplication();
    }

    private void Open(Component? form)
    {
        AddPage.Node.Active = form == AddPage;
        RemovePage.Node.Active = form == RemovePage;
    }

    private void ShowList(NetMessage message)
    {
        // A reply without a readable body, or with a result other than 0, leaves the present rows
        // as they are.
        if (Util.BodyOf<WorldWarApplicationAck>(message) is not { Result: 0 } list)
            return;
        ApplicationWrapContent.Show(list.Applications, static (WorldWarApplicationApplication row, ReqAddWorldWarApplication plan) => row.Show(plan));
        // Ends a fade that is still running for an earlier reply, since it would change the same
        // rows as the new one.
        StopTasks();
        StartTask(FadeIn());
    }

    /// <summary>Fades the rows in, one after the other.</summary>
    private IEnumerator<Wait> FadeIn()
    {
        // Sorted so that the fade follows the order of the list, whatever the order of Items.
        // ToList fixes the rows for the whole task, which runs over several steps.
        var rows = ApplicationWrapContent.Items.OrderBy(static item => item.actualIndex).Select(static item => item.trans.Get<Widget>()!).ToList();
        rows.ForEach(static row => row.Alpha = 0);
        foreach (var row in rows)
        {
            Tween.Fade(row, 1, FadeSeconds).InRealTime();
            yield return default;
        }
    }
}
