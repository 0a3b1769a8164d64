/*
 * Plays conversations, riddles, questions and help texts in a running game and checks what is
 * shown and which callbacks run. Conversation tests open a page through MenuHelper, wait for it in
 * Begin, then tap, press the back key or let time pass. Ended and Answered write to one list,
 * heard, so a test can compare the order of callbacks as well as their number. xUnit creates a new
 * instance for each test case, so heard starts empty, but the game is a shared fixture and keeps
 * its state from test to test.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Pages.Common;
using Hufu.Pages.Items;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Common;

/// <summary>Tests conversations, riddles, questions with a "don't ask again" option, and help texts.</summary>
public sealed class DialogTests(PlayedRuler game) : IClassFixture<PlayedRuler>
{
    private const string Page = PAGE_DIALOG;
    /// <summary>
    /// Tests that use this dialog expect the end callback as soon as the first sentence is
    /// dismissed, so the row must hold a single sentence.
    /// </summary>
    private const int OneSentence = 1;

    private readonly List<string> heard = [];

    [Fact]
    public void A_tap_completes_the_sentence_and_the_next_goes_on()
    {
        var dialog = DialogDialogTable.Instance.find(static row => row.Sentences.Length > 1 && SpeakerOf(row.Sentences[0]).StartsWith("HERO", StringComparison.Ordinal))!;
        MenuHelper.ShowDialogPage(dialog.ID, Ended, showFriendship: true);
        var page = Begin();
        foreach (var id in dialog.Sentences)
        {
            // Text already holds the whole sentence while its letters are still appearing, so it
            // can be compared at once. Tip becomes active only when the writing is done.
            Assert.Equal(Util._T(DialogSentenceTable.Instance.findById(id)!.Content), page.DialogContent.Text);
            Assert.False(page.Tip.Active);
            Assert.Equal(SpeakerOf(id).Contains("HERO", StringComparison.Ordinal), page.Speaker.FriendshipNode.Active);
            TapText();
            game.Settle();
            PlayedGame.Keep($"dialog-{Array.IndexOf(dialog.Sentences, id)}");
            // The first tap only completes the writing. The end callback must not run yet, even on
            // the last sentence.
            Assert.True(page.Tip.Active && heard.Count == 0);
            TapText();
        }

        Assert.Equal(["end"], heard);
        Assert.False(page.IsShowed);
    }

    /// <summary>Shows one dialog for each kind of speaker. NPC0 is a narrator, who has no name and no picture.</summary>
    [Fact]
    public void Everybody_who_speaks_is_named_and_seen()
    {
        const int GuanYu = 2;
        var enemy = EnemyEnemyTable.Instance.row(0);
        var governor = WorldData.Instance.GetCity(PlayerData.Instance.CurrentCityId, ignoreTime: true)!.Governor;
        (string Speaker, int Selected, string Name)[] speakers =
        [
            ("NPC0", 0, ""),
            ("NPC3", 0, Util._T(DialogNPCTable.Instance.findById(3)!.Name)),
            ("HERO2", 0, Util.sGetHeroNameByClass(GuanYu)),
            ("PLAYER", 0, PlayerData.Instance.PlayerName),
            ("GOVERNOR", 0, Util.sGetHeroNameByClass(governor)),
            ("SELECTEDHERO", GuanYu, Util.sGetHeroNameByClass(GuanYu)),
            ("SELECTEDENEMY", enemy.ID, Util._T(enemy.Name1)),
            ("SELECADVHERO", GuanYu, ""),
        ];
        foreach (var (speaker, selected, name) in speakers)
        {
            // The first sentence must match the speaker exactly. The table needs such a dialog for
            // each entry, or the test fails here.
            var talk = DialogDialogTable.Instance.find(row => SpeakerOf(row.Sentences[0]) == speaker)!;
            MenuHelper.ShowDialogPage(talk.ID, Ended, showFriendship: true, selectedCharacter: selected);
            var page = Begin();
            game.Settle();
            PlayedGame.Keep($"dialog-speaker-{speaker}");
            // The speaker is in both tuples so that a failed comparison tells which entry it
            // belongs to. SELECADVHERO has an empty name but still a picture, unlike NPC0.
            Assert.Equal((speaker, name, speaker != "NPC0"), (speaker, page.Speaker.CharacterName.Text, page.Speaker.CharacterPaint.Node.Active));
            PlayedGame.Escape();
            game.AwaitGone(Page);
        }
    }

    /// <summary>A letter appears every 0.05 seconds, whatever the frame rate. The complete sentence stays until the player taps.</summary>
    [Theory]
    [InlineData(1 / 30.0)]
    [InlineData(0.3)]
    public void A_sentence_is_written_at_one_pace_and_waits_for_a_tap(double frame)
    {
        const string words = "Our harvest is gone, and nobody in the palace has noticed it yet.";
        MenuHelper.ShowDialogPage(OneSentence, Ended, contentProccessor: static _ => words);
        var page = Begin();
        var began = Time.RealNow;
        while (!page.Tip.Active)
            Lockstep.Step(frame);
        // The end is only noticed between frames, so two frames of error are allowed on either
        // side. With 65 letters the target is 3.25 seconds: frames of 0.3 seconds allow 2.65 to
        // 3.85. One letter per frame would take 19.5 seconds and fail.
        Assert.InRange(Time.RealNow - began, page.DialogContent.LetterCount * 0.05 - 2 * frame, page.DialogContent.LetterCount * 0.05 + 2 * frame);
        PlayedGame.Step(900);
        Assert.True(page.IsShowed && heard.Count == 0);
        TapText();
        Assert.Equal(["end"], heard);
    }

    [Fact]
    public void Only_a_talk_that_plays_itself_goes_on_without_a_tap()
    {
        MenuHelper.ShowDialogPage(OneSentence, Ended, isAutoPlay: true);
        var page = Begin();
        game.Until(() => page.Tip.Active);
        var stands = Time.RealNow;
        game.Until(() => heard.Count > 0);
        // The clock starts when the sentence is complete, so this measures only the pause of about
        // one second before the talk goes on.
        Assert.InRange(Time.RealNow - stands, 0.95, 1.1);
    }

    /// <summary>
    /// A notice can appear at any time, for example when a war begins. While the notice covers a conversation, the conversation must not continue by
    /// itself.
    /// </summary>
    [Fact]
    public void A_sentence_below_a_notice_waits_until_that_is_read()
    {
        MenuHelper.ShowDialogPage(OneSentence, Ended, isAutoPlay: true);
        var page = Begin();
        MenuHelper.ShowMessageBoxInTurn("Wei and Shu are at war!");
        game.Await(PAGE_MESSAGEBOX);
        // The count is taken once the notice is up, because letters may still appear while it
        // opens. The same count and an empty list 300 steps later show that both the writing and
        // the automatic end have stopped.
        var written = page.DialogContent.VisibleLetters;
        PlayedGame.Step(300);
        Assert.Equal((written, 0), (page.DialogContent.VisibleLetters, heard.Count));
        PlayedGame.Escape();
        game.Until(() => heard.Count > 0);
    }

    [Fact]
    public void A_long_sentence_moves_up_with_the_writing()
    {
        // The sentence has 24 characters, so 24 copies with 23 spaces between them make 599. At
        // 450 visible letters about three quarters are written, and the view must have scrolled,
        // but not to the end.
        MenuHelper.ShowDialogPage(OneSentence, Ended, contentProccessor: static _ => string.Join(' ', Enumerable.Repeat("The road goes on and on.", 24)));
        var page = Begin();
        Assert.Equal(0, page.ContentScrollView.GetDragAmount().Y, 0.01);
        game.Until(() => page.DialogContent.VisibleLetters > 450);
        PlayedGame.Keep("dialog-long");
        Assert.InRange(page.ContentScrollView.GetDragAmount().Y, 0.3f, 0.9f);
        TapText();
        Assert.Equal(1, page.ContentScrollView.GetDragAmount().Y, 0.01);
        TapText();
        Assert.Equal(["end"], heard);
    }

    [Theory]
    [InlineData(0, "1 end")]
    [InlineData(1, "2 end")]
    public void A_painted_conversation_ends_with_a_choice(int button, string expected)
    {
        // The callback receives the position of the button counted from 1: ButtonList[0] gives 1
        // and ButtonList[1] gives 2. The end callback follows it.
        MenuHelper.ShowDialogPage(OneSentence, Ended, background: 0, buttonNames: ["Leave", "Help"], btnClickCallBack: Answered);
        var page = Begin();
        // The first tap completes the sentence, the second brings up the buttons. The 60 steps
        // between them show that the buttons don't appear by themselves.
        TapText();
        PlayedGame.Step(60);
        Assert.True(page.Tip.Active && !page.CenterButton.Active);
        TapText();
        Assert.True(page.CenterButton.Active && page.DialogContentBackground.Active);
        game.Settle();
        PlayedGame.Keep("dialog-choice");
        PlayedGame.Tap(page.ButtonList[button].Node);
        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void A_conversation_that_gives_awards_ends_once_and_only_after_they_were_seen()
    {
        // A single button without a name, together with automatic play, answers with 0 without a
        // tap. The callback opens two awards, and the end callback has to wait for both: while
        // either is shown, heard holds just "0".
        MenuHelper.ShowDialogPage(OneSentence, Ended, background: 0, buttonNames: [null], isAutoPlay: true, btnClickCallBack: result =>
        {
            Answered(result);
            foreach (var coins in (uint[])[5, 6])
                MenuHelper.ShowAwardPage(new Award { Items = { new AwardItem { Type = (uint)AwardItemType.COIN, Num = coins } } }, null);
        });
        foreach (var coins in (string[])["5", "6"])
        {
            var page = game.Await<BagUseItemAwardUI>(PAGE_BAG_USE_ITEM);
            Assert.Equal((coins, "0"), (page.AwardRoot.Node.GetInChildren<PropItemBox>()!.Number!.Text, string.Join(' ', heard)));
            game.Tap("TakeButton");
        }

        game.AwaitGone(PAGE_BAG_USE_ITEM);
        Assert.Equal(["0", "end"], heard);
    }

    [Fact]
    public void The_back_key_skips_and_a_missing_conversation_ends_by_itself()
    {
        // With canSkip false, a tap doesn't complete the sentence, but the back key still ends the
        // talk: the skip callback runs first, then the end callback. The unknown ID adds the third
        // entry, so a caller waiting for the end isn't left hanging.
        MenuHelper.ShowDialogPage(OneSentence, Ended, canSkip: false, bioBtnCallBack: () => heard.Add("skip"));
        var page = Begin();
        TapText();
        Assert.False(page.Tip.Active);
        PlayedGame.Escape();
        MenuHelper.ShowDialogPage(int.MaxValue, Ended);
        game.Until(() => heard.Count == 3);
        Assert.Equal(["skip", "end", "end"], heard);
        Assert.False(page.IsShowed);
    }

    [Fact]
    public void Only_the_first_answer_to_a_riddle_counts()
    {
        var following = new Following();
        following.Hear<Const.QuestionAnswerResultEvent>(Const.UIEvents.EVENT_QUESTION_ANSWER_RETURN_RESULT, answer => Answered(answer.Result));
        MenuManager.Instance.showPage(PAGE_QUESTION_ANSWER_PANEL, new MenuHelper.QuestionAnswerPanelWrapper { HeroClass = 3, QaId = 2 });
        var page = game.Await<QuestionAnswerUI>(PAGE_QUESTION_ANSWER_PANEL);
        game.Settle();
        PlayedGame.Tap(page.Answers[2].Node);
        // This tap on another answer must not raise a second result. Results count from 1, so
        // Answers[2] gives "3".
        PlayedGame.Tap(page.Answers[1].Node);
        PlayedGame.Keep("riddle");
        game.AwaitGone(PAGE_QUESTION_ANSWER_PANEL);
        following.End();
        Assert.Equal(["3"], heard);
    }

    [Fact]
    public void A_riddle_is_asked_by_the_one_who_has_announced_it()
    {
        const int scholarsTalk = 98;
        const int scholar = 43;
        MenuManager.Instance.showPage(PAGE_QUESTION_ANSWER_PANEL, new MenuHelper.QuestionAnswerPanelWrapper { HeroClass = 2, Talk = scholarsTalk, QaId = 2 });
        var page = game.Await<QuestionAnswerUI>(PAGE_QUESTION_ANSWER_PANEL);
        // The wrapper names hero 2, but the picture must be that of NPC 43. Assert.Same compares
        // references, so it relies on getTexture returning the same object for the same path.
        var paint = DialogNPCTable.Instance.findById(scholar)!.PaintID;
        Assert.Same(ResourceManager.getTexture(ResourceManager.getPaintAssetPath(paint)), page.Asker.Texture);
        PlayedGame.Keep("riddle-scholar");
    }

    [Theory]
    [InlineData("NoButton", 0)]
    [InlineData("YesButton", 1)]
    public void Don_t_ask_again_is_remembered_for_a_yes_but_not_for_a_no(string button, int kept)
    {
        bool? answer = null;
        // The name of the button also serves as the key under which the choice is stored, with
        // _Set added. The two cases thus have separate keys, and neither sees the other's value.
        MenuManager.Instance.showPage(PAGE_SELECT_CONFIRM_BOX, new MenuHelper.SelectConfirmBoxDataWrapper("Return", "Return at once?", button, isYes => answer = isYes));
        game.Tap("Quiet");
        PlayedGame.Keep("confirm");
        game.Tap(button);
        Assert.Equal((kept == 1, kept), (answer, Preferences.GetInt(button + "_Set")));
    }

    [Fact]
    public void Help_opened_by_number_shows_the_text_of_that_number()
    {
        HelpSystem.Open(1016);
        Assert.Equal(Util._T("LOC_HELP_TEXT_1016"), game.Await<HelpPopupsUI>(PAGE_HELPPOPUPS).Text.Text);
        game.Settle();
        PlayedGame.Keep("help");
        game.Tap("CloseButton");
    }

    private static string SpeakerOf(int sentence) => DialogSentenceTable.Instance.findById(sentence)!.Speaker;

    /// <summary>
    /// The same tap completes a sentence that is being written and dismisses one that is complete,
    /// so two calls normally pass one sentence.
    /// </summary>
    private static void TapText() => PlayedGame.Tap(0, -380);

    /// <summary>Waits until the conversation page is fully shown and its text begins, then returns the page.</summary>
    private DialogUI Begin()
    {
        game.Until(static () => MenuManager.Instance.getPageState(Page) == MenuPanel.Status.SHOW);
        return PlayedGame.Find<DialogUI>(Page);
    }

    private void Ended() => heard.Add("end");

    private void Answered(int result) => heard.Add($"{result}");
}
