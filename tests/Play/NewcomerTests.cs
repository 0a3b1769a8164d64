using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Pages.Tutorial;
using Hufu.Protocol;

namespace Hufu.Play.Tests;

/// <summary>Somebody who has never played: from the enter button over his name to the main screen.</summary>
public sealed class NewcomerTests : IDisposable
{
    private const string Naming = "TutorialCreatePlayer2";
    private const string Tour = "TutorialWelcome";

    private readonly PlayedGame game = new();

    private static MenuManager Pages => MenuManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void He_finds_a_name_is_shown_around_and_stands_in_the_main_screen()
    {
        game.Start(SampleNames.Newcomer);
        game.Enter();
        game.Until(static () => Pages.isPageShowed(Naming));
        game.Settle();
        PlayedGame.Keep("naming");
        var step = Scenes.FindComponent<CreatePlayerActionName>()!;
        var drawn = step.LastNameInput.Value;
        PlayedGame.Tap(step.FemalePaint.Node);
        PlayedGame.Tap(step.RandomButton!);
        Assert.NotEqual(drawn, step.LastNameInput.Value);
        if (BuildConfig.Instance.Lang == LocalizationManager.Language.ENGLISH)
            Assert.Matches("^[A-Za-zü]{2,8}$", step.LastNameInput.Value);

        step.LastNameInput.Value = "Old Fox";
        Refuse(step, "LOC_UI_FONT_NAME_NOT_HAVE_SPACE");
        step.LastNameInput.Value = "Hufu";
        game.World.Interference.Refuse(NetMsg.MessageType.Type.ReqSetSexAndNick, ErrorCode.HaveUserName);
        Refuse(step, "LOC_USER_NAME_EXIST");
        game.World.Interference.Refuse(NetMsg.MessageType.Type.ReqSetSexAndNick, ErrorCode.NoError);
        PlayedGame.Tap(step.ConfirmButton);
        game.Until(static () => Pages.isPageShowed(Tour));
        Assert.Equal(("Hufu", 1, 2), (PlayerData.Instance.PlayerName, PlayerData.Instance.PlayerSex, PlayerData.Instance.PlayerIcon));

        for (var i = 0; Pages.isPageShowed(Tour); i++)
        {
            Assert.InRange(i, 0, 10);
            for (var time = 0.0; time < 0.8; time += 0.2)
                Frame.Step(0.2);
            PlayedGame.Keep($"tour{i}");
            PlayedGame.Tap(0, 0);
            game.Settle();
        }

        Assert.Equal((25, true), (PlayerData.Instance.TutorialId, TutorialSystem.Instance.IsCompleteNewGuide()));
        Assert.False(Pages.isPageShowed("TutorialMask"));
    }

    private void Refuse(CreatePlayerActionName step, string key)
    {
        PlayedGame.Tap(step.ConfirmButton);
        MenuPanel? box = null;
        game.Until(() => (box = Pages.ShowPanels.FirstOrDefault(static page => page.PageName == "PageMessageBox")) != null);
        Assert.Equal(Util._T(key), (box!.InitialData as MenuHelper.MessageBoxDataWrapper)?.Message);
        Pages.hidePage(box.PageName);
        game.Until(static () => !Pages.isPageShowed("PageMessageBox"));
    }
}
