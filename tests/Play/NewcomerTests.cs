/*
 * Plays a new game from the login to the confirmed character. One test reaches the naming step and
 * tries suggested, drawn, typed and refused names before one is accepted. The other keeps tapping
 * where the confirm button will appear. Both work on the CreatePlayerActionName component and end
 * when its page closes. Refuse goes through one rejected confirmation and removes its message box,
 * so that the next attempt finds the page free.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Startup;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Pages.Stories;
using Hufu.Pages.Tutorial;
using Hufu.Play.Tests.Guide;
using Hufu.Protocol;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Tests how a new player chooses their character and its name. The tests of the tutorial cover what follows.</summary>
public sealed class NewcomerTests : IDisposable
{
    private const string Naming = "TutorialCreatePlayer";
    private const int FramesBetweenTaps = 10;

    /// <summary>
    /// xUnit creates an instance of the class for each test, so each test begins with its own game
    /// and newcomer.
    /// </summary>
    private readonly PlayedGame game = new();

    private static MenuManager Pages => MenuManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_newcomer_can_take_a_suggested_name_or_type_one_that_is_free()
    {
        game.Start(SampleNames.Newcomer);
        game.Enter();
        new FollowTheFinger(game).Until(static () => Scenes.FindComponent<CreatePlayerActionName>() is { ConfirmButton.ActiveInTree: true });
        game.Settle();
        PlayedGame.Keep("naming");
        var step = Scenes.FindComponent<CreatePlayerActionName>()!;
        var drawn = step.LastNameInput.Value;
        Assert.Equal((step.LastNameInput.Suggestion, null), (drawn, NameRules.Current.FindFault(drawn)));
        // Joins every first name with every female last name. The female character is chosen next,
        // so each drawn name must be in this set.
        var whole = PlayerNameFirstTable.Instance.filter(static _ => true)
            .SelectMany(static first => PlayerNameFemaleLastTable.Instance.filter(static _ => true).Select(last => Util._T(first.Name) + Util._T(last.Name)))
            .ToHashSet();
        PlayedGame.Tap(step.FemalePaint.Node);
        PlayedGame.Tap(step.RandomButton!);
        Assert.NotEqual(drawn, step.LastNameInput.Value);
        for (var draws = 0; draws < 20; draws++)
        {
            Assert.Contains(step.LastNameInput.Value, whole);
            PlayedGame.Tap(step.RandomButton!);
        }

        if (BuildConfig.Instance.Lang == LocalizationManager.Language.ENGLISH)
            Assert.Matches("^[A-Za-zü]{2,8}$", step.LastNameInput.Value);

        PlayedGame.Tap(step.LastNameInput.Node);
        PlayedGame.Keep("naming-marked");
        // The tap has marked the suggested name, so typing replaces it. The space is dropped on
        // the way: "O l" becomes "Ol".
        InputQueue.Post(new TextEvent("O l"));
        PlayedGame.Step();
        Assert.Equal("Ol", step.LastNameInput.Value);

        var rules = step.LimitLabel!.Text;
        // Setting the value directly avoids the filter for typed text, which is how a name with a
        // space gets in.
        step.LastNameInput.Value = "Old Fox";
        Assert.Equal(Util._T("LOC_UI_FONT_NAME_NOT_HAVE_SPACE"), step.LimitLabel.Text);
        Refuse(step, "LOC_UI_FONT_NAME_NOT_HAVE_SPACE");
        step.LastNameInput.Value = "Hufu";
        Assert.Equal(rules, step.LimitLabel.Text);
        PlayedGame.Tap(step.MalePaint.Node);
        PlayedGame.Tap(step.FemalePaint.Node);
        // Switching between the characters draws a new name, so the chosen one has to be set again
        // below.
        Assert.NotEqual("Hufu", step.LastNameInput.Value);
        step.LastNameInput.Value = "Hufu";
        // The name passes the client's own rules here, and the refusal comes from the server. It
        // lasts until NoError lifts it.
        game.World.Interference.Refuse(MessageId.ReqSetSexAndNick, ErrorCode.HaveUserName);
        Refuse(step, "LOC_USER_NAME_EXIST");
        game.World.Interference.Refuse(MessageId.ReqSetSexAndNick, ErrorCode.NoError);
        PlayedGame.Tap(step.ConfirmButton);
        game.Until(static () => !Pages.isPageShowed(Naming));
        // The female character was tapped last, so sex 1 and icon 2 are hers.
        Assert.Equal(("Hufu", 1, 2), (PlayerData.Instance.PlayerName, PlayerData.Instance.PlayerSex, PlayerData.Instance.PlayerIcon));
    }

    /// <summary>
    /// Players can't change their character later. So players who tap quickly through the story must not confirm the character by accident.
    /// </summary>
    [Fact]
    public void Quick_taps_through_the_story_don_t_confirm_the_new_character()
    {
        game.Start(SampleNames.Newcomer);
        game.Enter();
        game.Until(static () => StoryUI.Instance != null && Pages.getPageState(PAGE_TUTORIAL_STORY) == MenuPanel.Status.SHOW);
        var step = Scenes.FindComponent<CreatePlayerActionName>()!;
        // Read while the button is still inactive, so the taps during the story land exactly where
        // it will appear.
        var begin = step.ConfirmButton.World.Translation;
        Assert.Equal((false, false), (step.ConfirmButton.ActiveInTree, step.NameObject.ActiveInTree));
        // Makes a control that has just appeared ignore taps for as long as Startup sets. Without
        // it the taps below could confirm at once.
        UiInput.UnseenSeconds = Startup.SecondsToSee;
        while (!step.ConfirmButton.ActiveInTree)
            TapOn(begin, FramesBetweenTaps);

        // The button has only just appeared, and the player can't have noticed it yet. So these taps must not press it.
        for (var taps = 0; taps < 3; taps++)
            TapOn(begin, FramesBetweenTaps);
        // Gives the delay time to pass, and shows that the ignored taps don't take effect
        // afterwards. The next tap at the same place must then confirm.
        PlayedGame.Step(60);
        Assert.Equal((true, false), (step.ConfirmButton.ActiveInTree, step.Done));
        TapOn(begin, FramesBetweenTaps);
        game.Until(static () => !Pages.isPageShowed(Naming));
    }

    private static void TapOn(Vector3 place, int frames)
    {
        PlayedGame.TapOn(place.X, place.Y);
        PlayedGame.Step(frames);
    }

    /// <summary>
    /// Expects the confirmation to fail with the message of the given key, whether the client or
    /// the server refuses it.
    /// </summary>
    private void Refuse(CreatePlayerActionName step, string key)
    {
        PlayedGame.Tap(step.ConfirmButton);
        MenuPanel? box = null;
        game.Until(() => (box = Pages.ShowPanels.FirstOrDefault(static page => page.PageName == PAGE_MESSAGEBOX)) != null);
        Assert.Equal(Util._T(key), (box!.InitialData as MenuHelper.MessageBoxDataWrapper)?.Message);
        Pages.hidePage(box.PageName);
        game.Until(static () => !Pages.isPageShowed(PAGE_MESSAGEBOX));
    }
}
