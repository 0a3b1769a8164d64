using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.LocalServer.Account;

namespace Hufu.Play.Tests.Guide;

/// <summary>Begins the guide where a test wants it.</summary>
internal static class GuidedPlayer
{
    public const string Account = "pupil";

    private const uint Server = 7;

    /// <summary>Whether the guide has let go of him in the first mini war; null when it says nothing there.</summary>
    public static bool? CommandsAlone =>
        MenuManager.Instance.ShowPanels.OfType<TutorialControllerBase>().FirstOrDefault(static page => page.PageName == "TutorialMiniWorldWarBattle") is { } lesson
            ? !lesson.ColliderObject.Active : null;

    /// <summary>Enters with a ruler who has done all rows before one.</summary>
    public static FollowTheFinger BeginAt(this PlayedGame game, uint row, uint track = 1)
    {
        game.World.Arrange(realm =>
        {
            var player = realm.Accounts.Open(Account).CreateRole(Server);
            player.Get<Hufu.LocalServer.Account.GuideBook>().Track = track;
            GuideRows.SkipTo(player, row - 1);
            player.Record.Icon = 1;
        });
        game.World.Interference.Configuration["ExamineUseTutorialType"] = track;
        game.Start(Account);
        game.Enter();
        game.Until(static () => MenuManager.Existing?.isPageShowed(Const.Menu.PAGE_MAIN) == true);
        return new FollowTheFinger(game);
    }
}
