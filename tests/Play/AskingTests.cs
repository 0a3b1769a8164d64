/*
 * Sends requests from an open page and records in a list which callbacks run. Open, Ask and Close
 * frame each test: Ask adds the reply or the error to the list, and Close checks that no waiting
 * page is left behind. The game is shared by the tests of the class, so each one has to undo what
 * it changes in it.
 */
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Protocol;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Tests <see cref="Asking"/>, the class with which pages send requests to the server.</summary>
public sealed class AskingTests(PlayedRuler game) : IClassFixture<PlayedRuler>
{
    private const string Page = PAGE_SETTINGS;

    /// <summary>
    /// xUnit creates a new instance of the class for each test, so the list starts empty although
    /// the game is shared.
    /// </summary>
    private readonly List<string> heard = [];

    [Fact]
    public void A_second_tap_sends_nothing_until_the_reply_has_come()
    {
        var page = Open();
        var sent = 0;
        void Count(NetMessage message) => sent += message.Type == MessageId.ReqCampState ? 1 : 0;
        NetManager.Instance.Sending += Count;
        Ask(page);
        // The first request is still under way, so this one is dropped. The third is sent, because
        // the reply has come by then, which makes two in all.
        Ask(page);
        game.Settle();
        Ask(page);
        game.Settle();
        // The manager outlives the test, so the handler has to be removed.
        NetManager.Instance.Sending -= Count;
        Assert.Equal((2, "1 state, 1 state"), (sent, string.Join(", ", heard)));
        Close();
    }

    [Fact]
    public void An_error_is_shown_and_ends_the_wait()
    {
        var page = Open();
        game.World.Interference.Refuse(MessageId.ReqCampState, ErrorCode.InvalidOperation);
        Ask(page);
        game.See(Const.GetErrorCodeLoc((int)ErrorCode.InvalidOperation));
        // Lifts the refusal, which would otherwise also meet the requests of the other tests.
        game.World.Interference.Refuse(MessageId.ReqCampState, ErrorCode.NoError);
        game.Tap("Ok");
        Assert.Equal(["InvalidOperation"], heard);
        Close();
    }

    [Fact]
    public void A_late_reply_updates_the_models_but_not_a_page_that_was_opened_anew()
    {
        var page = Open();
        Ask(page);
        page.Ask(MessageId.ReqCampState, null, () => heard.Add("page"), told: () => heard.Add("model"));
        MenuManager.Instance.hidePage(Page, isTransition: false);
        MenuManager.Instance.showPage(Page, isTransition: false);
        game.Settle();
        // The page was hidden and shown again before the reply. Only the callback given as told
        // may run, and those meant for the old page stay silent.
        Assert.Equal(["model"], heard);
        Close();
    }

    private void Ask(MenuPanel page) => page.Ask(
        MessageId.ReqCampState,
        new ReqCampState { Types_ = { CampType.BaseCamp } },
        (CampStateAck reply) => heard.Add($"{reply.States.Count} state"),
        error => heard.Add($"{error}"));

    private MenuPanel Open()
    {
        MenuManager.Instance.showPage(Page);
        return game.Await<MenuPanel>(Page);
    }

    private void Close()
    {
        game.Settle();
        Assert.False(MenuManager.Instance.isPageShowed(PAGE_WAITING));
        MenuManager.Instance.hidePage(Page, isTransition: false);
    }
}
