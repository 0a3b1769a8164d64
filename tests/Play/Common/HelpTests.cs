/*
 * Plays one long visit to the help page: browsing a subject, asking in words and following a link
 * from an answer. The steps build on each other, because the page stays open and keeps its tab and
 * lists, so moving or removing one changes where the next begins. The class starts a game of its
 * own and disposes of it after the test.
 */
using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Pages.Common;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Common;

/// <summary>Tests the help page, which the main screen's help button opens.</summary>
public sealed class HelpTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Questions_are_answered_by_subject_by_words_and_by_links_into_the_other_tab()
    {
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        game.Tap("HelpButton");
        game.Until(static () => MenuManager.Instance.isPageShowed(PAGE_HELP_ASSISTANT));
        game.Settle();
        var page = Scenes.FindComponent<HelpAssistant>()!;
        PlayedGame.Keep("help");
        PlayedGame.Tap(page.FQGrid.Node.Children.First(static node => node.Active));
        game.Settle();
        PlayedGame.Keep("help-subject");
        Assert.True(page.FQAnswers.Node.ActiveInTree);
        PlayedGame.Tap(page.ReturnButton.Node);
        game.Settle();
        Assert.True(page.FQGrid.Node.ActiveInTree);

        // A word that matches nothing must show the empty notice instead of the answer list, and
        // asking must clear the input field.
        page.InputAskValue.Value = "xyzzy";
        PlayedGame.Tap(page.AskButton.Node);
        game.Settle();
        PlayedGame.Keep("help-nothing");
        Assert.Equal((true, false, ""), (page.EmtryObj.Active, page.FQAnswers.Node.Active, page.InputAskValue.Value));
        PlayedGame.Tap(page.ReturnButton.Node);
        Assert.True(page.FQGrid.Node.ActiveInTree);

        page.InputAskValue.Value = "gauntlet 连环战";
        PlayedGame.Tap(page.AskButton.Node);
        game.Settle();
        // Single throws unless exactly one answer is active, so the search must find entry 32 and
        // nothing beside it.
        Assert.Equal(32, Answers(page.FQAnswers).Single().Row!.ID);

        page.InputAskValue.Value = "What are souls? 将魂";
        PlayedGame.Tap(page.AskButton.Node);
        game.Settle();
        Assert.Equal(36, Answers(page.FQAnswers).Single().Row!.ID);

        page.InputAskValue.Value = "LEGION 军团";
        PlayedGame.Tap(page.AskButton.Node);
        game.Settle();
        var answer = Answers(page.FQAnswers).Single();
        Assert.Equal(22, answer.Row!.ID);
        // The first active child is a link in answer 22. Tapping it must switch to the second tab
        // and list entry 5 there.
        PlayedGame.Tap(answer.ChildPositionGrid.Node.Children.First(static node => node.Active));
        game.Settle();
        PlayedGame.Keep("help-link");
        Assert.True(page.Lists[1].Active);
        Assert.Contains(5, Answers(page.StrategyAnswers).Select(static entry => entry.Row!.ID));
        PlayedGame.Tap(page.Tabs[0].Node);
        // Returning to the first tab shows the subjects again, not the answers to the last
        // question.
        Assert.Equal((true, false), (page.FQGrid.Node.ActiveInTree, page.FQAnswers.Node.ActiveInTree));
        PlayedGame.Tap(page.CloseButton.Node);
        game.Until(static () => !MenuManager.Instance.isPageShowed(PAGE_HELP_ASSISTANT));
    }

    private static IEnumerable<HelpFQChildTemplete> Answers(HelpAnswers list) =>
        list.Entries.Node.Children.Where(static node => node.Active).Select(static node => node.Get<HelpFQChildTemplete>()!);
}
